import type { Attachment } from "../../../bridge/records/Attachment";
import { Dialog } from "../../foundation/dialogs/Dialog";

interface Props {
  start: Attachment;
  fallback: readonly Attachment[];
  onClose: () => void;
}

export function ChatPhotoViewer({ start, onClose }: Props) {
  return (
    <Dialog aria-label="Photo" onClose={onClose}>
      {start.name}
    </Dialog>
  );
}
