import type { ReactNode } from "react";
import styles from "./StepIntro.module.css";

interface Props {
  title: string;
  /** What there is to do. */
  children?: ReactNode;
  /** A choice for the whole step. */
  aside?: ReactNode;
}

/** How a step of the builder begins. */
export const StepIntro = ({ title, children, aside }: Props) => (
  <header className={styles.intro}>
    <div>
      <h2>{title}</h2>
      {children && <p>{children}</p>}
    </div>
    {aside}
  </header>
);
