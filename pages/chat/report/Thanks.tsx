import type { ReportRequest } from "../../../bridge/records/Report";
import type { User } from "../../../bridge/records/User";
import { Button } from "../../foundation/controls/Button";
import { DialogActions } from "../../foundation/dialogs/Dialog";
import styles from "./ReportDialog.module.css";

interface Props {
  person: User;
  sent: ReportRequest;
  onClose: () => void;
}

export const Thanks = ({ person, sent, onClose }: Props) => (
  <>
    <div className={styles.thanks}>
      <p>
        We'll review it and take action if it breaks the rules. You won't hear back about what
        happens, but it helps keep Nimbro safe.
      </p>
      {sent.block && <p>You've also blocked @{person.username}.</p>}
      {sent.reason === "self_harm" && (
        <strong>
          If someone is in immediate danger, call your local emergency number (911 in the US). In
          the US you can also call or text 988 for the Suicide &amp; Crisis Lifeline.
        </strong>
      )}
    </div>
    <DialogActions>
      <Button autoFocus onClick={onClose}>
        Done
      </Button>
    </DialogActions>
  </>
);
