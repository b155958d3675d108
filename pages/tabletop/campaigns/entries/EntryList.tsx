import { type ReactNode, useMemo } from "react";
import type { StoreApi } from "zustand";
import { useRowKeys } from "../../../foundation/rowKeys";
import hints from "../../basics/hint.module.css";
import styles from "./EntryList.module.css";

interface Props<Entry> {
  entries: readonly Entry[];
  openId: string | null;
  /** Where there are none. */
  none: string | null;
  /** The way to a new one. */
  above?: ReactNode;
  /** Makes an `EntryRow` of each. */
  children: (entry: Entry, tabStop: StoreApi<string>) => ReactNode;
}

/** Beside a long entry it stays in sight. */
export function EntryList<Entry extends { id: string }>(props: Props<Entry>) {
  const { entries, openId, none, above, children } = props;
  const ids = useMemo(() => entries.map(({ id }) => id), [entries]);
  const { tabStop, keys } = useRowKeys({ mark: "data-entry", ids, openId });
  return (
    <div className={styles.list}>
      {above}
      {entries.length === 0 && none && <p className={hints.hint}>{none}</p>}
      <div {...keys}>
        <ul aria-label="Entries">{entries.map((entry) => children(entry, tabStop))}</ul>
      </div>
    </div>
  );
}
