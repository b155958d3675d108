import { isOneOf, isRecord, isUserId, isWholeNumber } from "../../../../bridge/checks";
import type { CampfireEvent } from "../../../../bridge/records/events/tabletop";
import { CAMPFIRE_EVENT_NAMES } from "../../../../bridge/records/tabletop/Campfire";
import { jsonWithin } from "../../basics/json";

const EVENT_CHARS_MAX = 3_000_000;

export function cleanCampfireEvent(name: string, payload: unknown): CampfireEvent | null {
  if (!isOneOf(name, CAMPFIRE_EVENT_NAMES) || !isRecord(payload)) return null;
  if (!isUserId(payload.campaignId) || !isWholeNumber(payload.seq, 0)) return null;
  // The text that is measured is also the copy, which holds nothing but plain JSON.
  const json = jsonWithin(payload, EVENT_CHARS_MAX);
  return json === null ? null : { type: "campfire", name, data: JSON.parse(json) };
}
