// What is new in my constellations, as the dock tells it.
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import { countText } from "../../../foundation/text/countText";

interface News {
  mentionCount: number;
  unreadCount: number;
}

/** On an item. Empty for none. */
export const markOf = ({ mentionCount, unreadCount }: News): string =>
  mentionCount > 0 ? "@" : unreadCount > 0 ? countText(unreadCount) : "";

/** Behind its name. */
export function newsOf({ mentionCount, unreadCount }: News): string {
  if (mentionCount > 0) return ", mentioned you";
  return unreadCount > 0 ? `, ${unreadCount} unread` : "";
}

const HINT_MAX = 9;

/** At the edge, while the dock is down: who calls me counts more than what is unread. */
export function hintOf(cards: readonly ConstellationCard[], waiting: number): string {
  const mentions = cards.reduce((sum, { mentionCount }) => sum + mentionCount, 0);
  if (mentions > 0 && waiting === 0) return "@";
  const count = waiting || cards.filter(markOf).length;
  if (count === 0) return "";
  return count > HINT_MAX ? `${HINT_MAX}+` : String(count);
}
