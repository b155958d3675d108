import { useEffect, useEffectEvent } from "react";
import { ConfirmDialog } from "../../../foundation/dialogs/ConfirmDialog";
import { isAtRisk, useIfOpen } from "./openScene";

interface Props {
  title: string;
  onLeave: () => void;
  onStay: () => void;
}

/** Once a picture that was on its way has been refused, there may be nothing left to ask. */
export function LeaveQuestion({ title, onLeave, onStay }: Props) {
  const mayLose = useIfOpen(isAtRisk);
  const leave = useEffectEvent(onLeave);
  useEffect(() => {
    if (!mayLose) leave();
  }, [mayLose]);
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
