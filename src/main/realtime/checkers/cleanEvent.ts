import type { AppEvent } from "../../../../bridge/records/AppEvent";
import { callCheckers } from "./calls";
import { chatCheckers } from "./chats";
import { constellationCheckers } from "./constellations";
import { noticeCheckers } from "./notices";
import { peopleCheckers } from "./people";
import { tabletopCheckers } from "./tabletop";
import { watchCheckers } from "./watch";

const CHECKERS = new Map(
  Object.entries({
    ...peopleCheckers,
    ...chatCheckers,
    ...noticeCheckers,
    ...callCheckers,
    ...watchCheckers,
    ...constellationCheckers,
    ...tabletopCheckers,
  }),
);

/** A server event as the pages may see it; null when it is unknown or broken. */
export function cleanEvent(name: string, payload: unknown): AppEvent | null {
  try {
    return CHECKERS.get(name)?.(payload) ?? null;
  } catch (error) {
    console.error(`The checker of "${name}" failed:`, error);
    return null;
  }
}
