import { Dialog } from "../../../foundation/dialogs/Dialog";
import { closeJoining, useJoining } from "../../basics/joining";

/** Makes a constellation, or leads into one. */
export function JoiningDialogs() {
  const dialog = useJoining((state) => state.dialog);
  if (!dialog) return null;
  return (
    <Dialog aria-label={dialog.kind} onClose={closeJoining}>
      {dialog.kind}
    </Dialog>
  );
}
