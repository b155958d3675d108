// What an entry of the inbox says.
import type { InboxItem, InboxItemOf } from "../../../../bridge/records/constellations/Inbox";
import type { User } from "../../../../bridge/records/User";
import { clockTime, monthAndDay, sameDay, shortWeekday } from "../../../chat/basics/times";
import { quoted } from "../../../foundation/text/previews";
import { daysBetween, isNear } from "../../../foundation/time/days";
import { formatWith } from "../../../foundation/time/formatWith";
import { DAY_MS } from "../../../foundation/time/zones";
import { firstName } from "../../../people/basics/names";

const longWeekday = formatWith({ weekday: "long" });

/** "3:05 PM", "Tue", "Mar 4". */
export function timeOf(iso: string, now: number): string {
  const moment = Date.parse(iso);
  if (sameDay(moment, now)) return clockTime(iso);
  return now - moment < 6 * DAY_MS ? shortWeekday(iso) : monthAndDay(iso);
}

function eventNews({ key, event }: InboxItemOf<"event">, now: number): string {
  const { startsAt } = event;
  if (key.endsWith(":live")) return "is happening now";
  if (key.endsWith(":soon")) return "starts soon";
  const days = daysBetween(now, startsAt);
  if (days <= 0) return "is today";
  if (days === 1) return "is tomorrow";
  return `is on ${isNear(startsAt, now) ? longWeekday(startsAt) : monthAndDay(startsAt)}`;
}

/** Whom it comes from. */
export const senderOf = (item: Exclude<InboxItem, { kind: "event" }>): User =>
  item.kind === "request" ? item.request.user : item.sender;

/** With this its headline begins: "Milo". */
export const subjectOf = (item: InboxItem): string =>
  item.kind === "event" ? item.event.title : firstName(senderOf(item));

const NEWS = { mention: "mentioned you", reply: "replied to you", request: "wants to join" };

/** And so it goes on: "mentioned you". */
export const newsOf = (item: InboxItem, now: number): string =>
  item.kind === "event" ? eventNews(item, now) : NEWS[item.kind];

/** After the name of the constellation. */
export function placeIn(item: InboxItem): string | null {
  if (item.kind === "request") return "approval needed";
  if (item.kind === "event") return item.event.where;
  return item.nebula && `#${item.nebula.name}`;
}

const MY_ANSWERS = new Map([
  ["going", " You said Going."],
  ["maybe", " You said Maybe."],
]);

function eventLine({ event }: InboxItemOf<"event">, now: number): string {
  const { startsAt, going, mine, started } = event;
  const day = isNear(startsAt, now) ? shortWeekday(startsAt) : `${monthAndDay(startsAt)},`;
  const answer = MY_ANSWERS.get(mine ?? "") ?? "";
  const reminder = mine && !started ? " Reminder 15 min before." : "";
  return `${day} ${clockTime(startsAt)} · ${going} going.${answer}${reminder}`;
}

/** What was said, or how it will be. */
export function lineOf(item: InboxItem, now: number): string {
  switch (item.kind) {
    case "mention":
      return quoted(item.text);
    case "reply":
      return (item.repliedTo ? `↪ “${quoted(item.repliedTo)}” — ` : "") + quoted(item.text);
    case "event":
      return eventLine(item, now);
    case "request":
      return item.request.note ? `“${item.request.note}”` : "No note.";
  }
}
