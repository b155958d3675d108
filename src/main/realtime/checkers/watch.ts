/*
 * Checks the two watch events: updates by a shape that comes with the records, reactions by one
 * built here, whose own id may be any text of up to 64 characters and need not be a UUID.
 */
import { isText } from "../../../../bridge/checks";
import type { WatchEvent } from "../../../../bridge/records/events/watch";
import { WATCH_REACTIONS, watchUpdate } from "../../../../bridge/records/Watch";
import { oneOf, shape, uuid, when } from "../../../../bridge/shape";
import type { Checkers } from "./checker";

export const watchCheckers: Checkers<WatchEvent> = {
  "watch:updated": watchUpdate,
  "watch:reaction": shape({
    id: when<string>((value) => isText(value, 64)),
    callId: uuid,
    userId: uuid,
    reaction: oneOf(...WATCH_REACTIONS),
  }),
};
