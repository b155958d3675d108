import { useId } from "react";
import { Button } from "../../foundation/controls/Button";
import { Dialog, DialogActions, DialogTitle } from "../../foundation/dialogs/Dialog";

/** What an invite link opens for an account that the family manages. */
export function FriendLinkDialogRestricted({ onClose }: { onClose: () => void }) {
  const id = useId();
  return (
    <Dialog aria-labelledby={id} onClose={onClose}>
      <DialogTitle id={id}>Invite link</DialogTitle>
      <p>Your account is managed by your family, so they add your friends for you.</p>
      <DialogActions>
        <Button onClick={onClose}>OK</Button>
      </DialogActions>
    </Dialog>
  );
}
