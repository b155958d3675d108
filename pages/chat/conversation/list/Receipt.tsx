/*
 * Tells under the last message whether the partner has read it, by comparing `partnerReadAt` with
 * the time of the message.
 */
import { Avatar } from "../../../foundation/avatars/Avatar";
import { CheckIcon } from "../../../foundation/icons/forms";
import { useMinuteClock } from "../../../foundation/time/minuteClock";
import { clockTime, dayLabel, sameDay } from "../../basics/times";
import { useChatState } from "../chat";
import type { ListItem } from "./items";
import styles from "./MessageList.module.css";

const seenText = (readAt: string, now: number) =>
  sameDay(Date.parse(readAt), now)
    ? `Seen ${clockTime(readAt)}`
    : `Seen · ${dayLabel(readAt, now)}, ${clockTime(readAt)}`;

/** Ends a direct chat whose last word is mine. */
export function Receipt({ last: { message, pending } }: { last: ListItem }) {
  const isMine = useChatState(({ me }) => me.id === message.senderId);
  const partner = useChatState(({ conversation }) => conversation.partner);
  const readAt = useChatState(({ conversation }) => conversation.partnerReadAt);
  // Worked out from the running clock, so that a receipt left open past midnight gains its day. A
  // read time equal to the message's counts as seen; an earlier one, or none, gives null and thus
  // "Sent".
  const seen = useMinuteClock(({ now }) =>
    readAt && Date.parse(readAt) >= Date.parse(message.createdAt) ? seenText(readAt, now) : null,
  );
  // Stands after the hooks, since React needs them all to run at every draw.
  if (!partner || !isMine || pending || message.event || message.deleted) return null;

  const { id, displayName, avatarVersion } = partner;
  return (
    <p className={`${styles.receipt} ${seen ? styles.seen : ""}`}>
      <CheckIcon strokeWidth={2.4} />
      {seen ?? "Sent"}
      {seen && <Avatar id={id} name={displayName} avatarVersion={avatarVersion} size={16} />}
    </p>
  );
}
