import { useState } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { ConfirmDialog } from "../../../foundation/dialogs/ConfirmDialog";

interface Props {
  name: string;
  /** Answers when it is done, or was refused. */
  onDelete: () => Promise<unknown>;
}

export function DeleteEntry({ name, onDelete }: Props) {
  const [asks, setAsks] = useState(false);
  const [busy, run] = useBusy();
  const close = () => setAsks(false);
  return (
    <>
      <Button look="wary" small onClick={() => setAsks(true)}>
        Delete
      </Button>
      {asks && (
        <ConfirmDialog
          danger
          title={`Delete ${name}?`}
          message="This can’t be undone."
          confirmLabel="Delete"
          busy={busy}
          onConfirm={() =>
            void run(async () => {
              await onDelete();
              close();
            })
          }
          onCancel={close}
        />
      )}
    </>
  );
}
