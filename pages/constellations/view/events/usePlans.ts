import type { CommunityEvent } from "../../../../bridge/records/constellations/CommunityEvent";
import { eventsOf, usePlanned } from "../../basics/events";
import { useHere } from "../../basics/here";

/**
 * Picks something of what the open constellation has planned. Pick a text or a mark, not the time, and the
 * clock redraws only what has changed.
 */
export function usePlans<Picked>(
  pick: (events: readonly CommunityEvent[], now: number) => Picked,
): Picked {
  const { constellationId } = useHere();
  return usePlanned((planned) => pick(eventsOf(planned, constellationId), planned.now));
}
