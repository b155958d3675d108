import { EventToasts } from "../dialogs/EventToasts";
import { dropEventToasts, onPlannedEvent, takeEventPress } from "../state/eventToasts";
import type { Feature } from "./feature";

/** What my constellations have planned, when its time has come. */
export const plannedEvents: Feature = {
  events: {
    "constellation:event": onPlannedEvent,
    "constellation:removed": dropEventToasts,
  },
  takePress: takeEventPress,

  news: { eventToasts: EventToasts },
};
