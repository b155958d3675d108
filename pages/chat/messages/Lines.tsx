// The lines between the rows: a new day, and what happened in the chat.
import type { Message } from "../../../bridge/records/Message";
import type { SystemEvent } from "../../../bridge/records/SystemEvent";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { PhoneIcon } from "../../foundation/icons/calls";
import { WatchIcon } from "../../foundation/icons/watching";
import { useMinuteClock } from "../../foundation/time/minuteClock";
import { useLoaded } from "../../foundation/useLoaded";
import { type EventOf, eventText } from "../basics/events";
import { clockTime, dayLabel } from "../basics/times";
import { useChat, useChatState } from "../conversation/chat";
import styles from "./Lines.module.css";
import { reachable, useMeId } from "./picks";

const MARK_SIZE = 15;

export function DayDivider({ time }: { time: string }) {
  // Not by the clock's own time, which may still be yesterday's when the day's first message comes.
  const label = useMinuteClock(() => dayLabel(time));
  return (
    <p className={styles.day} data-day>
      {label}
    </p>
  );
}

export interface EventProps<Event = SystemEvent> {
  message: Message;
  event: Event;
}

const loadJoinLine = () => import("./constellations/CxJoinLine");
const loadMilestone = () => import("./constellations/CxMilestoneCard");

export function EventLine({ message, event }: EventProps) {
  if (event.type === "cxJoined") return <JoinLine message={message} event={event} />;
  if (event.type === "cxMilestone") return <Milestone message={message} event={event} />;
  return <TextLine message={message} event={event} />;
}

function JoinLine(props: EventProps<EventOf<"cxJoined">>) {
  const { CxJoinLine = TextLine } = useLoaded(loadJoinLine, true);
  return <CxJoinLine {...props} />;
}

function Milestone(props: EventProps<EventOf<"cxMilestone">>) {
  const { CxMilestoneCard = TextLine } = useLoaded(loadMilestone, true);
  return (
    <div className={styles.milestone}>
      <CxMilestoneCard {...props} />
    </div>
  );
}

function TextLine({ message, event }: EventProps) {
  const { id, senderId, createdAt } = message;
  const { nameOf } = useChat();
  const meId = useMeId();
  const text = useChatState(() => eventText(event, senderId, meId, nameOf));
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
