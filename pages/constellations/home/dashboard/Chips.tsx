import type { ReactNode, Ref } from "react";
import styles from "./Chips.module.css";

interface Props {
  ref?: Ref<HTMLFieldSetElement>;
  label: string;
  children: ReactNode;
}

/** Short words to pick from. */
export const Chips = ({ ref, label, children }: Props) => (
  <fieldset ref={ref} aria-label={label} className={styles.chips}>
    {children}
  </fieldset>
);

interface ChipProps {
  /** Absent for one that only leads on. */
  isPressed?: boolean;
  onClick: () => void;
  children: ReactNode;
}

export const Chip = ({ isPressed, onClick, children }: ChipProps) => (
  <button
    type="button"
    className={styles.chip}
    aria-pressed={isPressed}
    data-autofocus={isPressed || undefined}
    onClick={onClick}
  >
    {children}
  </button>
);
