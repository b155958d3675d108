import type { ComponentProps } from "react";
import styles from "./Controls.module.css";

interface Props extends Omit<ComponentProps<"button">, "className"> {
  label: string;
  /** Its tooltip, where that is shorter than its name. */
  tip?: string;
  /** "muted" says more than "off": people talk on without being heard. */
  look?: "off" | "muted" | "lit" | "end";
}

export const ControlButton = ({ label, tip = label, look, ...button }: Props) => (
  <button
    type="button"
    aria-label={label}
    title={tip}
    className={`${styles.button} ${look ? styles[look] : ""}`}
    {...button}
  />
);
