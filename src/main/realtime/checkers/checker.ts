import type { AppEvent } from "../../../../bridge/records/AppEvent";
import { type Reader, shape } from "../../../../bridge/shape";

type Rest<Event> = Event extends AppEvent ? Omit<Event, "type"> : never;

/**
 * For each event of a family, the shape of its payload, which is all that pages see of it. A payload
 * that does not fit drops the event.
 */
export type Checkers<Event extends AppEvent> = {
  [Type in Event["type"]]: Reader<Rest<Extract<Event, { type: Type }>>>;
};

/** For an event that only says that something has changed. */
export const noFields = shape<object>({});
