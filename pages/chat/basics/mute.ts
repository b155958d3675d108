// Chats that are muted, and chats that are closed.
import type { Conversation, MuteDuration, MuteState } from "../../../bridge/records/Conversation";
import { clockTime, sameDay, shortWeekday } from "./times";

const HOUR_MS = 3_600_000;
const MUTE_HOURS = { "1h": 1, "8h": 8, "24h": 24 };
const FOREVER = "2100-01-01T00:00:00.000Z";
/** A mute that ends later than this counts as for ever. */
export const FOREVER_AFTER = Date.parse("2090-01-01T00:00:00Z");

export const CHAT_MUTE_CHOICES: readonly { duration: MuteDuration; label: string }[] = [
  { duration: "1h", label: "For 1 hour" },
  { duration: "8h", label: "For 8 hours" },
  { duration: "24h", label: "For 24 hours" },
  { duration: "forever", label: "Until I turn it back on" },
];

export const isMuted = ({ mutedUntil }: MuteState, now = Date.now()): boolean =>
  !!mutedUntil && Date.parse(mutedUntil) > now;

/** A newer message opens a closed chat by itself. */
export function isClosed(chat: Pick<Conversation, "closedAt" | "lastMessage">): boolean {
  if (!chat.closedAt) return false;
  return !chat.lastMessage || Date.parse(chat.lastMessage.createdAt) <= Date.parse(chat.closedAt);
}

export function muteUntil(duration: MuteDuration, now = Date.now()): string {
  if (duration === "forever") return FOREVER;
  return new Date(now + MUTE_HOURS[duration] * HOUR_MS).toISOString();
}

export function mutedLabel(until: string, now = Date.now()): string {
  const end = Date.parse(until);
  if (end > FOREVER_AFTER) return "Muted until you unmute it";
  const day = sameDay(end, now) ? "" : `${shortWeekday(until)} `;
  return `Muted until ${day}${clockTime(until)}`;
}
