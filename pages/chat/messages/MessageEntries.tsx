import { memo } from "react";
import type { Message } from "../../../bridge/records/Message";
import { sameItems } from "../../foundation/answers/reuse";
import { RowBoundary } from "../../foundation/RowBoundary";
import { useTimeZone } from "../../foundation/time/minuteClock";
import { isSameDay } from "../basics/times";
import { useRowState } from "../conversation/chat";
import type { ListItem } from "../conversation/list/items";
import { NewSinceLine } from "../newSince/NewSinceLine";
import { useEdited } from "./edits";
import { BrokenLine, DayDivider, EventLine } from "./Lines";
import styles from "./Lines.module.css";
import { MessageItem } from "./MessageItem";
import { isGrouped } from "./rules";

interface Props {
  items: readonly ListItem[];
  /** The item before the first, which is not drawn: days and groups go on from it. */
  previous?: ListItem;
  /** The number of the first item. An item keeps its number, and so its block. */
  firstNumber?: number;
}

/** The browser lays out and paints each block by itself: a change costs one block, not the chat. */
const BLOCK_ROWS = 16;

/** The drawn part of a chat. An item that stays the same object is not drawn again. */
export function MessageEntries({ items, previous, firstNumber = 0 }: Props) {
  if (items.length === 0) return null;
  const blocks = [];
  for (let from = 0; from < items.length; ) {
    const block = Math.floor((firstNumber + from) / BLOCK_ROWS);
    const to = (block + 1) * BLOCK_ROWS - firstNumber;
    const before = items[from - 1] ?? previous;
    blocks.push(<Block key={block} items={items.slice(from, to)} previous={before} />);
    from = to;
  }
  return <div className={styles.entries}>{blocks}</div>;
}

const Block = memo(
  function Block({ items, previous }: Props) {
    return (
      <ol className={styles.block}>
        {items.map((item, index) => (
          <Entry key={item.key} item={item} previous={(items[index - 1] ?? previous)?.message} />
        ))}
      </ol>
    );
  },
  (old, next) => old.previous === next.previous && sameItems(old.items, next.items),
);

interface EntryProps {
  item: ListItem;
  previous: Message | undefined;
}

const Entry = memo(function Entry({ item, previous }: EntryProps) {
  const { message } = item;
  useTimeZone();
  const startsDay = !previous || !isSameDay(previous.createdAt, message.createdAt);
  return (
    <li>
      {startsDay && <DayDivider time={message.createdAt} />}
      <RowBoundary where="message" record={message} fallback={<BrokenLine id={message.id} />}>
        {message.event ? (
          <EventLine message={message} event={message.event} />
        ) : (
          <LineAndRow item={item} previous={previous} />
        )}
      </RowBoundary>
    </li>
  );
});

function LineAndRow({ item: stored, previous }: EntryProps) {
  const item = useEdited(stored);
  const since = useRowState((row) => row.firstNewId === item.message.id && row.since);
  return (
    <>
      {since && <NewSinceLine since={since} />}
      <MessageItem item={item} follows={!since && isGrouped(previous, item.message)} />
    </>
  );
}
