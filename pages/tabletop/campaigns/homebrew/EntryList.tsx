import { useMemo } from "react";
import type { HomebrewEntry } from "../../../../bridge/records/tabletop/Homebrew";
import { Tag } from "../../../foundation/controls/Badge";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { tabStopRef, useRowKeys } from "../../../foundation/rowKeys";
import { useCf } from "../../basics/cf";
import styles from "./EntryList.module.css";
import { subtitle } from "./kinds";

interface Props {
  /** Of one kind. */
  entries: readonly HomebrewEntry[];
  openId: string | null;
  onOpen: (entry: HomebrewEntry) => void;
}

export function EntryList({ entries, openId, onOpen }: Props) {
  const isGm = useCf((table) => table.isGm);
  const ids = useMemo(() => entries.map(({ id }) => id), [entries]);
  const { tabStop, keys } = useRowKeys({ mark: "data-entry", ids, openId });
  if (entries.length === 0)
    return <p>{isGm ? "Nothing here yet." : "Your game master hasn’t shared any."}</p>;
  return (
    <div className={styles.list} {...keys}>
      <ul aria-label="Entries">
        {entries.map((entry) => (
          <li key={entry.id} data-entry={entry.id}>
            <button
              ref={tabStopRef(tabStop, entry.id)}
              type="button"
              className={styles.entry}
              aria-pressed={entry.id === openId}
              onClick={() => onOpen(entry)}
            >
              <strong>
                <EmojiText text={entry.name} />
              </strong>
              {isGm && (
                <Tag tone={entry.shared ? undefined : "neutral"}>
                  {entry.shared ? "Shared" : "Hidden"}
                </Tag>
              )}
              <span className={styles.line}>
                <EmojiText text={subtitle(entry)} />
              </span>
            </button>
          </li>
        ))}
      </ul>
    </div>
  );
}
