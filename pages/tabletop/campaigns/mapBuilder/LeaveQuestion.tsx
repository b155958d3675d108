import { useEffect, useEffectEvent } from "react";
import { ConfirmDialog } from "../../../foundation/dialogs/ConfirmDialog";
import { useIfOpen } from "./openScene";

interface Props {
  title: string;
  onLeave: () => void;
  onStay: () => void;
}

/** Once a save that was on its way has come through, there is nothing left to ask. */
export function LeaveQuestion({ title, onLeave, onStay }: Props) {
  const isUnsaved = useIfOpen((open) => open?.isUnsaved === true);
  const leave = useEffectEvent(onLeave);
  useEffect(() => {
    if (!isUnsaved) leave();
  }, [isUnsaved]);
  return (
    <ConfirmDialog
      danger
      title={title}
      message="What you’ve changed since you last saved it will be lost."
      confirmLabel="Don’t save"
      onConfirm={onLeave}
      onCancel={onStay}
    />
  );
}
