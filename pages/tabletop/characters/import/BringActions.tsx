import type { ReactNode } from "react";
import { Button } from "../../../foundation/controls/Button";
import { DialogActions } from "../../../foundation/dialogs/Dialog";
import styles from "./bring.module.css";

interface Props {
  /** While what goes out can't be called back. */
  stays?: boolean;
  onBack: () => void;
  /** The way on. */
  children?: ReactNode;
}

export const BringActions = ({ stays, onBack, children }: Props) => (
  <div className={styles.actions}>
    <DialogActions>
      <Button look="quiet" disabled={stays} onClick={onBack}>
        Back
      </Button>
      {children}
    </DialogActions>
  </div>
);
