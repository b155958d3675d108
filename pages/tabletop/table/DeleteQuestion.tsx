import { useRef } from "react";
import { useBusy } from "../../foundation/answers/useBusy";
import { ConfirmDialog } from "../../foundation/dialogs/ConfirmDialog";

interface Props {
  title: string;
  /** What becomes of it. */
  message: string;
  /** Answers when it is done, or was refused. Whoever has cancelled too late may be writing there by then. */
  onDelete: (wasCancelled: () => boolean) => Promise<unknown>;
  onClose: () => void;
}

/** Stays until it is done: then the focus goes on from beside what has gone. */
export function DeleteQuestion({ title, message, onDelete, onClose }: Props) {
  const [busy, run] = useBusy();
  const isCancelled = useRef(false);

  function cancel(): void {
    isCancelled.current = true;
    onClose();
  }
  return (
    <ConfirmDialog
      danger
      title={title}
      message={message}
      confirmLabel="Delete"
      busy={busy}
      onConfirm={() =>
        void run(async (isWanted) => {
          await onDelete(() => isCancelled.current);
          if (isWanted()) onClose();
        })
      }
      onCancel={cancel}
    />
  );
}
