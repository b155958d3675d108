import { useStore } from "zustand";
import { useLoaded } from "../../foundation/useLoaded";
import { useChat } from "../conversation/chat";
import { loadViewer, viewingOf } from "./viewing";

/** The photo viewer, while a photo of the chat is open. */
export function PhotoViewing() {
  const viewing = viewingOf(useChat());
  const shown = useStore(viewing);
  const { ChatPhotoViewer } = useLoaded(loadViewer, shown !== null);
  if (!shown || !ChatPhotoViewer) return null;
  return <ChatPhotoViewer {...shown} onClose={() => viewing.setState(null, true)} />;
}
