import { useEffect, useState } from "react";
import { useViewerPhotos } from "./useViewerPhotos";
import { Viewer } from "./Viewer";
import type { Viewing } from "./viewing";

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
