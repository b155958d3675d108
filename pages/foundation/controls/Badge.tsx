import { type ReactNode, useState } from "react";
import { entering } from "../motion/entrances";
import styles from "./Badge.module.css";

interface TagProps {
  /** Without one it wears the accent. */
  tone?: "neutral" | "success" | "warning" | "danger";
  icon?: ReactNode;
  children: string;
}

/** A word that marks something, in the look of a quiet count. */
export const Tag = ({ tone, icon, children }: TagProps) => (
  <span className={styles.badge} data-quiet="true" data-tone={tone}>
    {icon}
    {children}
  </span>
);

interface Props {
  /** Undefined until it is known. */
  count: number | undefined;
  /** Read out in place of the children. */
  label?: string;
  /** On a tint of the accent. */
  quiet?: boolean;
  children?: ReactNode;
}

/** A count on the accent, or nothing for none. It grows where there was none before. */
export function Badge({ count, label, quiet, children = count }: Props) {
  const [wasNone, setWasNone] = useState(count === 0);
  if (count === 0 && !wasNone) setWasNone(true);
  if (!count) return null;
  const named = label ? { role: "img", "aria-label": label } : {};
  return (
    <span className={styles.badge} data-quiet={quiet} {...(wasNone && entering("pop"))} {...named}>
      {children}
    </span>
  );
}
