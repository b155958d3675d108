import { useEffect, useMemo, useState } from "react";
import { useShallow } from "zustand/react/shallow";
import { useChatState } from "../conversation/chat";
import { hasPhotos, type ViewerPhoto, viewerPhotos } from "./photos";
import { Viewer } from "./Viewer";
import type { Viewing } from "./viewing";

/** All photos of the chat, or those of the pressed message while that is not loaded. */
function useViewerPhotos({ start, fallback }: Viewing): readonly ViewerPhoto[] {
  const messages = useChatState(useShallow((chat) => chat.messages.filter(hasPhotos)));
  const inChat = useMemo(() => viewerPhotos(messages), [messages]);
  const alone = useMemo(() => fallback.map((photo) => ({ photo, message: null })), [fallback]);

  // Once its message has been there, a photo that is gone was deleted, and no longer to be seen.
  const [wasInChat, setWasInChat] = useState(false);
  const isInChat = wasInChat || inChat.some(({ photo }) => photo.id === start.id);
  if (isInChat && !wasInChat) setWasInChat(true);
  return isInChat ? inChat : alone;
}

/** Every photo of the chat, one at a time over the whole window. */
export function ChatPhotoViewer({ onClose, ...viewing }: Viewing & { onClose: () => void }) {
  const photos = useViewerPhotos(viewing);
  const [shownId, setShownId] = useState(viewing.start.id);
  const index = photos.findIndex(({ photo }) => photo.id === shownId);
  const shown = photos[index] ?? photos[0];
  // So that the first photo stays when an older one takes its place.
  if (shown && index < 0) setShownId(shown.photo.id);

  const isEmpty = !shown;
  useEffect(() => {
    if (isEmpty) onClose();
  }, [isEmpty, onClose]);

  if (!shown) return null;
  return (
    <Viewer
      photos={photos}
      index={Math.max(0, index)}
      shown={shown}
      onShow={setShownId}
      onClose={onClose}
    />
  );
}
