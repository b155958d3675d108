import type { ReactNode } from "react";
import styles from "./built.module.css";

interface Props {
  on: boolean;
  outline: ReactNode;
  children: ReactNode;
}

/** What players don't see, while it is `on`: faint, with a line around it. */
export const Hidden = ({ on, outline, children }: Props) =>
  on ? (
    <>
      <g opacity={0.38}>{children}</g>
      <g className={styles.hidden}>{outline}</g>
    </>
  ) : (
    children
  );
