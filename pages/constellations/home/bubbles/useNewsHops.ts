import { useEffect, useRef } from "react";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import { queueHop } from "../../../foundation/motion/hops";

/** A constellation hops when there is more to read in it than before. The one that is open does not. */
export function useNewsHops(cards: readonly ConstellationCard[], openId: string | undefined): void {
  const last = useRef<ReadonlyMap<string, number>>(null);
  useEffect(() => {
    const before = last.current;
    const now = new Map(
      cards.map(({ id, unreadCount, mentionCount }) => [id, unreadCount + mentionCount]),
    );
    last.current = now;
    if (!before) return;
    for (const [id, count] of now) {
      if (id !== openId && count > (before.get(id) ?? 0)) queueHop(`cx:${id}`);
    }
  }, [cards, openId]);
}
