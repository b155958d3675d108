// What a chat and the people in it are called, and the order of groups.
import type { Conversation } from "../../../bridge/records/Conversation";
import { firstName } from "../../people/basics/names";

const TYPING_NAMES_MAX = 3;

/** "A, B and C"; of more than `max` names, "A, B and 2 others". */
export function listNames(names: readonly string[], max = 3): string {
  if (names.length < 2) return names[0] ?? "";
  const tooMany = names.length > max;
  const first = names.slice(0, tooMany ? max - 1 : -1);
  const last = tooMany ? `${names.length - first.length} others` : names.at(-1);
  return `${first.join(", ")} and ${last}`;
}

export function chatTitle({ kind, partner, name, members }: Conversation): string {
  if (kind === "dm" && partner) return partner.displayName;
  return name || listNames(members.map(firstName)) || "Just you";
}

export const memberCountLabel = (count: number) =>
  count === 1 ? "1 member" : `${count.toLocaleString()} members`;

export const repliesText = (count: number) => (count === 1 ? "1 reply" : `${count} replies`);

export function typingText(names: readonly string[]): string {
  if (names.length === 0) return "";
  if (names.length > TYPING_NAMES_MAX) return "Several people are typing…";
  return `${listNames(names)} ${names.length === 1 ? "is" : "are"} typing…`;
}

const positionOf = (chat: Conversation) =>
  chat.kind === "group" ? (chat.groupPosition ?? null) : null;

const joinTimeOf = (chat: Conversation) => chat.joinedAt ?? chat.activityAt;

/** For sorting by ISO times, the latest first. */
export const latestFirst = (a: string, b: string) => Number(a < b) - Number(a > b);

/** Groups that the user has not placed yet come first, the newest on top. */
export const sortGroups = (conversations: readonly Conversation[]): Conversation[] =>
  conversations.toSorted((a, b) => {
    const [first, second] = [positionOf(a), positionOf(b)];
    if (first === null) return second === null ? latestFirst(joinTimeOf(a), joinTimeOf(b)) : -1;
    return second === null ? 1 : first - second;
  });
