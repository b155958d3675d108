import { type ReactNode, useDeferredValue } from "react";
import styles from "./rows.module.css";

/** More than fill a tall window. The rest follow in slices that hold nothing up. */
const FIRST_ROWS = 20;

interface Props<Item> {
  name: string;
  /** What the list is called, where that is not its heading. */
  label?: string;
  /** After the count. */
  hint?: ReactNode;
  items: readonly Item[];
  children: (item: Item) => ReactNode;
}

/** Rows under a heading that counts them; nothing where there are none. */
export function ListSection<Item>(props: Props<Item>) {
  const { name, label = name, hint, items, children: rowOf } = props;
  const ready = useDeferredValue(items.length, 0);
  if (items.length === 0) return null;
  return (
    <section>
      <h2 className={styles.heading}>
        {name} — {items.length}
        {hint}
      </h2>
      <ul aria-label={label} className={styles.list}>
        {items.slice(0, ready + FIRST_ROWS).map(rowOf)}
      </ul>
    </section>
  );
}
