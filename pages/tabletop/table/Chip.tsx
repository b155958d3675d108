import type { ComponentProps } from "react";
import styles from "./Chip.module.css";

interface Props extends Omit<ComponentProps<"button">, "className" | "type" | "aria-pressed"> {
  isOn: boolean;
}

/** Something that holds or not, in a word. */
export const Chip = ({ isOn, ...button }: Props) => (
  <button type="button" className={styles.chip} aria-pressed={isOn} {...button} />
);
