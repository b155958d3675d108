import { type ReactNode, useId } from "react";
import styles from "./Section.module.css";

interface Props {
  title: string;
  /** Beside the title: a hint, or a way to change what is below. */
  aside?: ReactNode;
  /** Without a ground of its own, for what fills a whole tab. */
  plain?: boolean;
  children: ReactNode;
}

/** A part of a sheet, with its name. */
export function Section({ title, aside, plain, children }: Props) {
  const id = useId();
  return (
    <section aria-labelledby={id} className={plain ? styles.plain : styles.section}>
      <header className={styles.head}>
        <h3 id={id}>{title}</h3>
        {aside}
      </header>
      {children}
    </section>
  );
}
