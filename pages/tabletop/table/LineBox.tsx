import type { ComponentProps } from "react";
import styles from "./LineBox.module.css";

interface Props extends Omit<ComponentProps<"input">, "className" | "onChange"> {
  /** For a screen reader: there is no room to show it. */
  label: string;
  value: string;
  onChange: (value: string) => void;
}

/** Where somebody writes a few words, in a form of one line. */
export const LineBox = ({ label, onChange, ...input }: Props) => (
  <input
    aria-label={label}
    autoComplete="off"
    className={styles.box}
    onChange={({ target }) => onChange(target.value)}
    {...input}
  />
);
