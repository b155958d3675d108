import { type ReactNode, useDeferredValue } from "react";
import type { Friend } from "../../../bridge/records/Friend";
import styles from "./rows.module.css";

/** More than fill a tall window. The rest follow in slices that hold nothing up. */
const FIRST_ROWS = 20;

interface Props {
  name: string;
  people: Friend[];
  children: (person: Friend) => ReactNode;
}

/** Rows under a heading that counts them; nothing where there are none. */
export function Section({ name, people, children: rowOf }: Props) {
  const ready = useDeferredValue(people.length, 0);
  if (people.length === 0) return null;
  return (
    <section>
      <h2 className={styles.heading}>
        {name} — {people.length}
      </h2>
      <ul aria-label={name} className={styles.list}>
        {people.slice(0, ready + FIRST_ROWS).map(rowOf)}
      </ul>
    </section>
  );
}
