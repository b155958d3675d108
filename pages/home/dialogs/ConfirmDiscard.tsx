import { ConfirmDialog } from "../../foundation/dialogs/ConfirmDialog";
import { useDiscarding } from "../../foundation/layers/ways";

const close = () => useDiscarding.setState({ discard: null });

/** Before a way leads past a dialog in which somebody has written. */
export function ConfirmDiscard() {
  const discard = useDiscarding((discarding) => discarding.discard);
  if (!discard) return null;
  return (
    <ConfirmDialog
      danger
      title="Discard what you wrote?"
      message="It hasn't been sent or saved."
      confirmLabel="Discard"
      onConfirm={() => {
        close();
        discard();
      }}
      onCancel={close}
    />
  );
}
