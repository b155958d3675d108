import { useMemo, useState } from "react";
import { useShallow } from "zustand/react/shallow";
import { useChatState } from "../conversation/chat";
import { hasPhotos, type ViewerPhoto, viewerPhotos } from "./photos";
import type { Viewing } from "./viewing";

/** All photos of the chat, or those of the pressed message while that is not loaded. */
export function useViewerPhotos({ start, fallback }: Viewing): readonly ViewerPhoto[] {
  const messages = useChatState(useShallow((chat) => chat.messages.filter(hasPhotos)));
  const inChat = useMemo(() => viewerPhotos(messages), [messages]);
  const alone = useMemo(() => fallback.map((photo) => ({ photo, message: null })), [fallback]);

  // Once its message has been there, a photo that is gone was deleted, and no longer to be seen.
  const [wasInChat, setWasInChat] = useState(false);
  const isInChat = wasInChat || inChat.some(({ photo }) => photo.id === start.id);
  if (isInChat && !wasInChat) setWasInChat(true);
  return isInChat ? inChat : alone;
}
