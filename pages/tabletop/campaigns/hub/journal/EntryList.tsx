import { memo, type ReactNode, useMemo } from "react";
import type { StoreApi } from "zustand";
import type { JournalEntry } from "../../../../../bridge/records/tabletop/Hub";
import { Tag } from "../../../../foundation/controls/Badge";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { tabStopRef, useRowKeys } from "../../../../foundation/rowKeys";
import styles from "./EntryList.module.css";
import { kindWord } from "./kinds";
import { Picture } from "./Picture";

interface Props {
  entries: readonly JournalEntry[];
  openId: string | undefined;
  onOpen: (id: string) => void;
  /** Those with words that wait to be saved. */
  unsaved?: readonly string[];
  /** Over the list. */
  children?: ReactNode;
}

export function EntryList({ entries, openId = "", onOpen, unsaved = [], children }: Props) {
  const ids = useMemo(() => entries.map(({ id }) => id), [entries]);
  const { tabStop, keys } = useRowKeys({ mark: "data-entry", ids, openId });
  return (
    <div className={styles.list} data-written={unsaved.length > 0}>
      {children}
      {entries.length === 0 && <p className={styles.none}>Nothing written yet.</p>}
      <div {...keys}>
        <ul aria-label="Entries">
          {entries.map((entry) => (
            <EntryRow
              key={entry.id}
              isOpen={entry.id === openId}
              isUnsaved={unsaved.includes(entry.id)}
              {...{ entry, tabStop, onOpen }}
            />
          ))}
        </ul>
      </div>
    </div>
  );
}

interface RowProps extends Pick<Props, "onOpen"> {
  entry: JournalEntry;
  isOpen: boolean;
  isUnsaved: boolean;
  tabStop: StoreApi<string>;
}

const EntryRow = memo(function EntryRow(props: RowProps) {
  const { entry, isOpen, isUnsaved, tabStop, onOpen } = props;
  const { id, name, hidden, kind } = entry;
  return (
    <li data-entry={id}>
      <button
        ref={tabStopRef(tabStop, id)}
        type="button"
        className={styles.row}
        aria-pressed={isOpen}
        onClick={() => onOpen(id)}
      >
        <Picture entry={entry} />
        <span className={styles.words}>
          <strong>
            <EmojiText text={name || "New entry"} />
          </strong>
          <span>
            {kindWord(kind)}
            {hidden && <Tag tone="neutral">Hidden</Tag>}
            {isUnsaved && <Tag tone="warning">Not saved</Tag>}
          </span>
        </span>
      </button>
    </li>
  );
});
