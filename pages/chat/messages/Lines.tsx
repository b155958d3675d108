// The lines between the rows: a new day, and what happened in the chat.
import type { Message } from "../../../bridge/records/Message";
import type { SystemEvent } from "../../../bridge/records/SystemEvent";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { PhoneIcon } from "../../foundation/icons/calls";
import { WatchIcon } from "../../foundation/icons/watching";
import { useMinuteClock } from "../../foundation/time/minuteClock";
import { eventText } from "../basics/events";
import { messageSlots } from "../basics/messageSlots";
import { clockTime, dayLabel } from "../basics/times";
import { useChat, useChatState } from "../conversation/chat";
import styles from "./Lines.module.css";
import { useMeId } from "./picks";

const MARK_SIZE = 15;

/** The arrow keys lead to a line as to any row. */
const reachable = (text: string) => ({ role: "note", tabIndex: -1, "aria-label": text });

export function DayDivider({ time }: { time: string }) {
  // Not by the clock's own time, which may still be yesterday's when the day's first message comes.
  const label = useMinuteClock(() => dayLabel(time));
  return (
    <p className={styles.day} data-day>
      {label}
    </p>
  );
}

interface EventProps {
  message: Message;
  event: SystemEvent;
}

export function EventLine({ message, event }: EventProps) {
  const Line = messageSlots.eventLines[event.type];
  return Line ? <Line message={message} /> : <TextLine message={message} event={event} />;
}

function TextLine({ message, event }: EventProps) {
  const { id, senderId, createdAt } = message;
  const { nameOf } = useChat();
  const meId = useMeId();
  const text = useChatState(() => eventText(event, senderId, meId, nameOf));
  const icon = useChatState(
    ({ nebula }) => event.type === "cxMilestone" && nebula?.constellationIcon,
  );
  const isCall = event.type === "call";
  const missed = isCall && senderId !== meId && ["missed", "declined"].includes(event.status);
  const time = clockTime(createdAt);
  return (
    <p
      {...reachable(`${text}, ${time}`)}
      className={styles.event}
      data-message-id={id}
      data-missed={missed || undefined}
    >
      {isCall && <PhoneIcon size={MARK_SIZE} />}
      {icon && <span className={styles.icon}>{icon}</span>}
      {event.type === "watch" && <WatchIcon size={MARK_SIZE} />}
      {isCall ? text : <EmojiText text={text} />} <time dateTime={createdAt}>{time}</time>
    </p>
  );
}

/** Stands for a row that cannot be drawn. */
export function BrokenLine({ id }: { id: string }) {
  const text = "This message can’t be shown.";
  return (
    <p {...reachable(text)} className={styles.event} data-message-id={id}>
      {text}
    </p>
  );
}
