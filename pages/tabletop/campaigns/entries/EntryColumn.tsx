import { type ReactNode, useRef } from "react";
import { reveal } from "../../../foundation/reveal";
import { useAfterChange } from "../../../foundation/useAfterChange";
import styles from "./EntryColumn.module.css";
import { OpenBookIcon } from "./OpenBookIcon";

interface Props {
  label?: string;
  /** Another one begins at its top, however far down the last one was read. */
  sheet: string | number | undefined;
  /** What to do while none is open. */
  hint?: string;
  children: ReactNode;
}

/** The entry that is open, beside the list. */
export function EntryColumn({ label, sheet, hint, children }: Props) {
  const top = useRef<HTMLElement>(null);
  useAfterChange(sheet, (isFirst) => !isFirst && reveal(top.current));
  return (
    <section aria-label={label} tabIndex={-1} className={styles.column}>
      <i ref={top} className={styles.top} />
      {children || (
        <div className={styles.blank}>
          <OpenBookIcon size={40} strokeWidth={1.2} />
          {hint && <p>{hint}</p>}
        </div>
      )}
    </section>
  );
}
