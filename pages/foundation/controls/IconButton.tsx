import type { ComponentProps } from "react";
import styles from "./IconButton.module.css";

interface Props extends Omit<ComponentProps<"button">, "className"> {
  /** Its name, and its tooltip. */
  label: string;
}

/** A button that shows only an icon. It stays lit while it is `aria-expanded` or `aria-pressed`. */
export function IconButton({ label, ...button }: Props) {
  return (
    <button type="button" className={styles.button} aria-label={label} title={label} {...button} />
  );
}
