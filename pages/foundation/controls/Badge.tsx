import type { ReactNode } from "react";
import { useEnteringCount } from "../motion/useEnteringCount";
import styles from "./Badge.module.css";

interface Props {
  /** Undefined until it is known. */
  count: number | undefined;
  /** Read out in place of the children. */
  label?: string;
  children?: ReactNode;
}

/** A count on the accent, or nothing for none. */
export function Badge({ count, label, children = count }: Props) {
  const mark = useEnteringCount(count);
  if (!count) return null;
  const named = label ? { role: "img", "aria-label": label } : {};
  return (
    <span className={styles.badge} {...mark} {...named}>
      {children}
    </span>
  );
}
