import { useId } from "react";
import { Dialog, DialogTitle } from "../../../foundation/dialogs/Dialog";

interface Props {
  codes: readonly string[];
  onClose: () => void;
}

export function BackupCodesDialog({ codes, onClose }: Props) {
  const id = useId();
  return (
    <Dialog staysOnPress aria-labelledby={id} onClose={onClose}>
      <DialogTitle id={id}>Your backup codes</DialogTitle>
      {codes.join(" ")}
    </Dialog>
  );
}
