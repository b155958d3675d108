/*
 * Works out when an event ends and which phase it is in at a given moment. Both rest on the same
 * end, so an event without one counts as live for three hours after its start.
 */
import type { CommunityEvent } from "../../../../bridge/records/constellations/CommunityEvent";
import { HOUR_MS, MINUTE_MS } from "../../../foundation/time/zones";

export const EVENT_REMINDER_MINUTES = 15;
/** Of one whose end nobody knows. */
const EVENT_DEFAULT_HOURS = 3;

type Times = Pick<CommunityEvent, "startsAt" | "endsAt">;

export const eventEnd = ({ startsAt, endsAt }: Times): number =>
  endsAt ? Date.parse(endsAt) : Date.parse(startsAt) + EVENT_DEFAULT_HOURS * HOUR_MS;

type EventPhase = "cancelled" | "ended" | "live" | "soon" | "upcoming";

export function eventPhase(
  event: Times & Pick<CommunityEvent, "cancelledAt">,
  now = Date.now(),
): EventPhase {
  const untilStart = Date.parse(event.startsAt) - now;
  // The order decides: a cancelled event stays cancelled even while it would be live or after its
  // end.
  if (event.cancelledAt) return "cancelled";
  if (now >= eventEnd(event)) return "ended";
  if (untilStart <= 0) return "live";
  // Exactly 15 minutes before is "soon", one millisecond earlier still "upcoming".
  return untilStart <= EVENT_REMINDER_MINUTES * MINUTE_MS ? "soon" : "upcoming";
}

/** Nobody can answer it any more. */
export const isClosed = (phase: EventPhase): phase is "cancelled" | "ended" =>
  phase === "cancelled" || phase === "ended";
