import type { ReactNode } from "react";
import styles from "./Gallery.module.css";

interface Props {
  title: string;
  /** One under the other, in place of side by side. */
  column?: boolean;
  children: ReactNode;
}

/** A card that shows one piece in its states. */
export function Specimen({ title, column, children }: Props) {
  return (
    <section className={styles.specimen}>
      <h2>{title}</h2>
      <div className={column ? styles.column : styles.row}>{children}</div>
    </section>
  );
}

/** One state, with its name under it. */
export function Captioned({ caption, children }: { caption: string; children: ReactNode }) {
  return (
    <figure className={styles.captioned}>
      {children}
      <figcaption>{caption}</figcaption>
    </figure>
  );
}
