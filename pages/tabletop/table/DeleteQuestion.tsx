import { useBusy } from "../../foundation/answers/useBusy";
import { ConfirmDialog } from "../../foundation/dialogs/ConfirmDialog";

interface Props {
  title: string;
  /** What becomes of it. */
  message: string;
  /** Answers when it is done, or was refused. */
  onDelete: () => Promise<unknown>;
  onClose: () => void;
}

/** Stays until it is done: then the focus goes on from beside what has gone. */
export function DeleteQuestion({ title, message, onDelete, onClose }: Props) {
  const [busy, run] = useBusy();
  return (
    <ConfirmDialog
      danger
      title={title}
      message={message}
      confirmLabel="Delete"
      busy={busy}
      onConfirm={() =>
        void run(async (isWanted) => {
          await onDelete();
          if (isWanted()) onClose();
        })
      }
      onCancel={onClose}
    />
  );
}
