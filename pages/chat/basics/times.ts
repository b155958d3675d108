// Days and times of messages, in the machine's own time zone and locale.
import type { Message } from "../../../bridge/records/Message";
import { formatWith } from "../../foundation/time/formatWith";

const GROUP_WITHIN_MS = 5 * 60_000;
/** A weekday names only one day then. */
const NAMED_WITHIN_MS = 6 * 86_400_000;

type Moment = Date | number;

const LONG_DAY = { weekday: "long", month: "long", day: "numeric" } as const;
const dayOfThisYear = formatWith(LONG_DAY);
const dayWithYear = formatWith({ ...LONG_DAY, year: "numeric" });

/** "9:05 PM". */
export const clockTime = formatWith({ hour: "numeric", minute: "2-digit" });

/** "Mar 3". */
export const monthAndDay = formatWith({ month: "short", day: "numeric" });

/** "Mar 3, 2025, 9:05 PM". */
export const fullTime = formatWith({ dateStyle: "medium", timeStyle: "short" });

/** "Tue, Mar 3". */
export const weekdayAndDate = formatWith({ weekday: "short", month: "short", day: "numeric" });

/** "Tue". */
export const shortWeekday = formatWith({ weekday: "short" });

const midnightOf = (moment: Moment) => new Date(moment).setHours(0, 0, 0, 0);

export const sameDay = (a: Moment, b: Moment) => midnightOf(a) === midnightOf(b);

export const isSameDay = (a: string, b: string) => sameDay(Date.parse(a), Date.parse(b));

/** "Today", "Yesterday", "Monday, March 3". */
export function dayLabel(iso: string, now: Moment = Date.now()): string {
  const day = new Date(iso);
  if (sameDay(day, now)) return "Today";
  // Not "24 hours ago": a day on which the clocks change is longer or shorter.
  if (sameDay(day, midnightOf(now) - 1)) return "Yesterday";
  return day.getFullYear() === new Date(now).getFullYear() ? dayOfThisYear(iso) : dayWithYear(iso);
}

/** Since a trail's last reply. "yesterday" is 24 to 48 hours back, whatever the calendar says. */
export function threadAgo(iso: string, now = Date.now()): string {
  const minutes = Math.floor((now - Date.parse(iso)) / 60_000);
  const hours = Math.floor(minutes / 60);
  if (minutes < 1) return "just now";
  if (hours < 1) return `${minutes} min ago`;
  if (hours < 24) return `${hours} h ago`;
  return hours < 48 ? "yesterday" : monthAndDay(iso);
}

/** When somebody left a nebula: "3:05 PM", "Tue 3:05 PM", "Mar 4, 3:05 PM". */
export function sinceLabel(iso: string, now = Date.now()): string {
  const left = Date.parse(iso);
  const time = clockTime(iso);
  if (sameDay(left, now)) return time;
  const isNamed = now - left < NAMED_WITHIN_MS;
  return isNamed ? `${shortWeekday(iso)} ${time}` : `${monthAndDay(iso)}, ${time}`;
}

/** "3:05 PM", "Tue 3:05 PM", "Mar 4". */
export const pinnedWhen = (iso: string, now = Date.now()): string =>
  now - Date.parse(iso) < NAMED_WITHIN_MS ? sinceLabel(iso, now) : monthAndDay(iso);

type Grouped = Pick<Message, "senderId" | "createdAt" | "bridged">;

/** Whether the same person wrote both, with no pause between them. */
export const isSoonAfter = (previous: Grouped | undefined, next: Grouped): boolean =>
  previous?.senderId === next.senderId &&
  previous.bridged?.name === next.bridged?.name &&
  Date.parse(next.createdAt) - Date.parse(previous.createdAt) < GROUP_WITHIN_MS;

/** Whether `next` stands under the name and face of `previous`. A new day begins a new group. */
export const continuesGroup = (previous: Grouped | undefined, next: Grouped): boolean =>
  isSoonAfter(previous, next) && !!previous && isSameDay(previous.createdAt, next.createdAt);
