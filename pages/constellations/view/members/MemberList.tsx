import { useMemo, useRef } from "react";
import type { Member } from "../../../../bridge/records/constellations/ConstellationDetail";
import { useDrawnRows } from "../../../foundation/drawnRows";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { ChevronIcon } from "../../../foundation/icons/editing";
import { RowBoundary } from "../../../foundation/RowBoundary";
import { tabStopRef, useRowKeys } from "../../../foundation/rowKeys";
import type { MemberGroup } from "./groups";
import styles from "./MemberList.module.css";
import { MemberRow } from "./MemberRow";

/** Of a member and of the head of a group too, whose words stand at its foot. */
export const ROW_HEIGHT = 44;

type Entry = Member | MemberGroup;

const isGroup = (entry: Entry): entry is MemberGroup => "title" in entry;
export const keyOf = (entry: Entry) => (isGroup(entry) ? entry.key : entry.user.id);

const UNREADABLE = <p className={styles.unreadable}>This person can’t be shown.</p>;

interface Props {
  /** Each group comes before its members. */
  entries: readonly Entry[];
  /** Of the person whose card is open. */
  openId: string | null;
  onPress: (member: Member, row: Element) => void;
  /** Those who are offline can be folded away. */
  isFolded?: boolean;
  onFold?: () => void;
}

/** Of a thousand people, only those near the window are drawn. */
export function MemberList({ entries, openId, onPress, isFolded, onFold }: Props) {
  const list = useRef<HTMLUListElement>(null);
  const keysOfRows = useMemo(
    () => entries.filter((entry) => !isGroup(entry) || entry.key === "offline").map(keyOf),
    [entries],
  );
  const { tabStopId, tabStop, keys } = useRowKeys({ mark: "data-member", ids: keysOfRows, openId });
  const drawn = useDrawnRows({
    list,
    count: entries.length,
    rowHeight: ROW_HEIGHT,
    held: entries.findIndex((entry) => keyOf(entry) === tabStopId),
  });

  function contentOf(entry: Entry) {
    if (!isGroup(entry)) {
      const isOpen = entry.user.id === openId;
      return <MemberRow member={entry} {...{ isOpen, tabStop, onPress }} />;
    }
    const { key, title, color, members } = entry;
    const words = <EmojiText text={`${title} · ${members.length.toLocaleString()}`} />;
    return (
      <h3 className={styles.head} style={{ color }}>
        {key === "offline" ? (
          <button
            ref={tabStopRef(tabStop, key)}
            type="button"
            className={styles.fold}
            aria-expanded={!isFolded}
            onClick={onFold}
          >
            <ChevronIcon direction="down" size={12} strokeWidth={2.6} />
            {words}
          </button>
        ) : (
          <span>{words}</span>
        )}
      </h3>
    );
  }

  return (
    <div {...keys}>
      <ul ref={list} className={styles.list} style={{ height: entries.length * ROW_HEIGHT }}>
        {drawn.map((index) => {
          const entry = entries[index] as Entry;
          const key = keyOf(entry);
          return (
            <li
              key={key}
              data-member={key}
              aria-posinset={index + 1}
              aria-setsize={entries.length}
              style={{ top: index * ROW_HEIGHT, height: ROW_HEIGHT }}
            >
              <RowBoundary where="member-list" record={entry} fallback={UNREADABLE}>
                {contentOf(entry)}
              </RowBoundary>
            </li>
          );
        })}
      </ul>
    </div>
  );
}
