import type { CSSProperties } from "react";
import { iconColorsOf } from "../../basics/colors";
import styles from "./Mark.module.css";

const [MENTION, ON_MENTION] = iconColorsOf("violet");

const LOOKS = {
  mention: { "--mark": MENTION, "--on-mark": ON_MENTION },
  unread: {},
  voice: { "--mark": "var(--online)" },
};

interface Props {
  look: keyof typeof LOOKS;
  children: string | number;
}

/** What is new, or who talks. The control that wears it says so in its name. */
export const Mark = ({ look, children }: Props) => (
  <span aria-hidden="true" className={styles.mark} style={LOOKS[look] as CSSProperties}>
    {children}
  </span>
);
