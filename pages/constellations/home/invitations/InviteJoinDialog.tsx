import { useId } from "react";
import { Button } from "../../../foundation/controls/Button";
import { Dialog, DialogActions, DialogTitle } from "../../../foundation/dialogs/Dialog";
import { showToast } from "../../../foundation/toast";
import { InviteCard } from "./InviteCard";
import styles from "./InviteJoinDialog.module.css";

interface Props {
  code: string;
  /** Leads up to it. */
  onOpen: (constellationId: string) => void;
  onClose: () => void;
}

/** For a link to an invite that was opened outside Nimbro. */
export function InviteJoinDialog({ code, onOpen, onClose }: Props) {
  const id = useId();
  return (
    <Dialog aria-label="Constellation invite" aria-describedby={id} onClose={onClose}>
      {/* A link can arrive while one types: no stray Enter may answer it. */}
      <div tabIndex={-1} data-autofocus className={styles.head}>
        <DialogTitle id={id}>You're invited</DialogTitle>
      </div>
      <InviteCard key={code} compact code={code} onOpen={onOpen} onProblem={showToast} />
      <DialogActions>
        <Button look="quiet" onClick={onClose}>
          Not now
        </Button>
      </DialogActions>
    </Dialog>
  );
}
