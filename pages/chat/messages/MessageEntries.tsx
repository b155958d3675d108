import { memo } from "react";
import type { Message } from "../../../bridge/records/Message";
import { RowBoundary } from "../../foundation/RowBoundary";
import { isSameDay } from "../basics/times";
import { useChatState } from "../conversation/chat";
import type { ListItem } from "../conversation/list/items";
import { BrokenLine, DayDivider, EventLine } from "./Lines";
import styles from "./Lines.module.css";
import { MessageItem } from "./MessageItem";
import { isGrouped } from "./rules";

interface Props {
  items: readonly ListItem[];
  /** The item before the first, which is not drawn: days and groups go on from it. */
  previous?: ListItem;
}

/** The drawn part of a chat. An item that stays the same object is not drawn again. */
export function MessageEntries({ items, previous }: Props) {
  if (items.length === 0) return null;
  return (
    <ol className={styles.entries}>
      {items.map((item, index) => (
        <Entry key={item.key} item={item} previous={(items[index - 1] ?? previous)?.message} />
      ))}
    </ol>
  );
}

interface EntryProps {
  item: ListItem;
  previous: Message | undefined;
}

const Entry = memo(function Entry({ item, previous }: EntryProps) {
  const { message } = item;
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

function LineAndRow({ item, previous }: EntryProps) {
  const nebula = useChatState((state) => state.nebula);
  const line = nebula?.lineBefore?.(item.message, previous);
  return (
    <>
      {line}
      <MessageItem
        item={item}
        follows={!line && isGrouped(previous, item.message)}
        nebula={nebula}
      />
    </>
  );
}
