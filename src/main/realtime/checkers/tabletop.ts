import { isUserId, isWholeNumber } from "../../../../bridge/checks";
import { CAMPFIRE_EVENT_NAMES, type CampfireEventName } from "../../../../bridge/records/Campfire";
import type { CampfireEvent } from "../../../../bridge/records/events/tabletop";
import { jsonWithin } from "../../basics/json";
import type { Checkers } from "./checker";
import type { Fields } from "./fields";

const MAX_EVENT_CHARS = 3_000_000;

function cleanCampfireEvent(name: CampfireEventName, payload: Fields): CampfireEvent | null {
  if (!isUserId(payload.campaignId) || !isWholeNumber(payload.seq, 0)) return null;
  // The text that is measured is also the copy, which holds nothing but plain JSON.
  const json = jsonWithin(payload, MAX_EVENT_CHARS);
  return json === null ? null : { type: "campfire", name, data: JSON.parse(json) };
}

export const tabletopCheckers: Checkers = Object.fromEntries(
  CAMPFIRE_EVENT_NAMES.map((name) => [
    name,
    (payload: Fields) => cleanCampfireEvent(name, payload),
  ]),
);
