import { type ReactNode, useState } from "react";
import { ChevronIcon } from "../../foundation/icons/editing";
import { reveal } from "../../foundation/reveal";
import styles from "./Fold.module.css";

interface Props {
  title: string;
  children: ReactNode;
}

/** What few want, behind its title. */
export function Fold({ title, children }: Props) {
  const [isOpen, setOpen] = useState(false);
  return (
    <section className={styles.fold}>
      <button type="button" aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
        {title}
        <ChevronIcon direction="down" size={14} strokeWidth={2.6} />
      </button>
      {isOpen && (
        <div ref={reveal} className={styles.content}>
          {children}
        </div>
      )}
    </section>
  );
}
