import type { AppEvent } from "../../../../bridge/records/AppEvent";
import { callCheckers } from "./calls";
import { chatCheckers } from "./chats";
import { constellationCheckers } from "./constellations";
import { fieldsOf } from "./fields";
import { noticeCheckers } from "./notices";
import { peopleCheckers } from "./people";
import { stageCheckers } from "./stages";
import { tabletopCheckers } from "./tabletop";
import { threadCheckers } from "./threads";
import { watchCheckers } from "./watch";

const CHECKERS = new Map(
  Object.entries({
    ...peopleCheckers,
    ...chatCheckers,
    ...noticeCheckers,
    ...callCheckers,
    ...watchCheckers,
    ...constellationCheckers,
    ...stageCheckers,
    ...threadCheckers,
    ...tabletopCheckers,
  }),
);

/** A server event as the pages may see it; null when it is unknown or broken. */
export const cleanEvent = (name: string, payload: unknown): AppEvent | null =>
  CHECKERS.get(name)?.(fieldsOf(payload)) ?? null;
