import type { ReactNode } from "react";
import styles from "./Step.module.css";

interface Props {
  title: string;
  /** What there is to do. */
  lead?: ReactNode;
  /** A choice for the whole step. */
  aside?: ReactNode;
  /** One thing under the other. */
  children?: ReactNode;
}

/** What a step of the builder shows. */
export const Step = ({ title, lead, aside, children }: Props) => (
  <div className={styles.step}>
    <header className={styles.intro}>
      <div>
        <h2>{title}</h2>
        {lead && <p>{lead}</p>}
      </div>
      {aside}
    </header>
    {children}
  </div>
);
