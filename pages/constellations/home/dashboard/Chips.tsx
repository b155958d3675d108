import type { ComponentProps, ReactNode } from "react";
import styles from "./Chips.module.css";

/** Short words to pick from. They are named by `label`, or by what `aria-labelledby` leads to. */
export const Chips = ({ label, ...group }: { label?: string } & ComponentProps<"fieldset">) => (
  <fieldset aria-label={label} className={styles.chips} {...group} />
);

interface ChipProps {
  /** Absent for one that only leads on. */
  isPressed?: boolean;
  onClick: () => void;
  children: ReactNode;
}

export const Chip = ({ isPressed, ...button }: ChipProps) => (
  <button type="button" className={styles.chip} aria-pressed={isPressed} {...button} />
);
