import { isRecord } from "../../../../bridge/checks";
import type { AppEvent } from "../../../../bridge/records/AppEvent";
import { type Reader, UNFIT } from "../../../../bridge/shape";
import { callCheckers } from "./calls";
import { chatCheckers } from "./chats";
import { constellationCheckers } from "./constellations";
import { noticeCheckers } from "./notices";
import { peopleCheckers } from "./people";
import { stageCheckers } from "./stages";
import { cleanCampfireEvent } from "./tabletop";
import { threadCheckers } from "./threads";
import { watchCheckers } from "./watch";

const CHECKERS = new Map<string, Reader<object>>(
  Object.entries({
    ...peopleCheckers,
    ...chatCheckers,
    ...noticeCheckers,
    ...callCheckers,
    ...watchCheckers,
    ...constellationCheckers,
    ...stageCheckers,
    ...threadCheckers,
  }),
);

/** A server event as the pages may see it; null when it is unknown or broken. */
export function cleanEvent(name: string, payload: unknown): AppEvent | null {
  const checker = CHECKERS.get(name);
  if (!checker) return cleanCampfireEvent(name, payload);
  const fields = checker(isRecord(payload) ? payload : {});
  // Each checker stands under the name of its event.
  return fields === UNFIT ? null : ({ type: name, ...fields } as AppEvent);
}
