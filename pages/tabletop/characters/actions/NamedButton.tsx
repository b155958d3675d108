import type { ComponentProps } from "react";
import styles from "./NamedButton.module.css";

interface Props extends Omit<ComponentProps<"button">, "aria-label" | "title"> {
  /** What it does, in words. */
  label: string;
}

/**
 * Shows a number or a short sign, and is called by what it does. The two share no words, so what it shows
 * lies behind the button and not in it. `className` is for both.
 */
export const NamedButton = ({ label, className = "", children, ...button }: Props) => (
  <span className={`${styles.named} ${className}`}>
    <span aria-hidden="true">{children}</span>
    <button type="button" aria-label={label} title={label} {...button} />
  </span>
);
