import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import { markOf } from "../../basics/lists/news";

const HINT_MAX = 9;

/** At the edge, while the dock is down: who calls me counts more than what is unread. */
export function hintOf(cards: readonly ConstellationCard[], waiting: number): string {
  const mentions = cards.reduce((sum, { mentionCount }) => sum + mentionCount, 0);
  if (mentions > 0 && waiting === 0) return "@";
  const count = waiting || cards.filter(markOf).length;
  if (count === 0) return "";
  return count > HINT_MAX ? `${HINT_MAX}+` : String(count);
}
