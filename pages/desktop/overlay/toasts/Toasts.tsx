import { WarningIcon } from "../../../foundation/icons/forms";
import { useOverlay } from "../basics/overlay";
import { Toast } from "./Toast";
import styles from "./Toasts.module.css";

interface Props {
  openKey: string;
  /** They can be pressed. */
  open?: boolean;
}

export function Toasts({ openKey, open }: Props) {
  const problem = useOverlay(({ problem }) => problem);
  const toasts = useOverlay(({ toasts }) => toasts);
  return (
    <div className={styles.toasts} aria-live="polite">
      {problem && (
        <p className={styles.problem} role="alert">
          <WarningIcon />
          {problem}
        </p>
      )}
      {toasts.length > 0 && (
        <ul aria-label="Notifications">
          {toasts.map((toast) => (
            <Toast key={toast.key} toast={toast} openKey={openKey} open={open} />
          ))}
        </ul>
      )}
    </div>
  );
}
