import { CloseIcon } from "../../../foundation/icons/editing";
import styles from "./DismissButton.module.css";

interface Props {
  label: string;
  title?: string;
  onClick: () => void;
}

/** The small "×" of a bar, a chip or a notice, in the colour of the text beside it. */
export function DismissButton({ label, title = label, onClick }: Props) {
  return (
    <button
      type="button"
      className={styles.button}
      aria-label={label}
      title={title}
      onClick={onClick}
    >
      <CloseIcon size={14} />
    </button>
  );
}
