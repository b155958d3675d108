import { EventToasts } from "../dialogs/EventToasts";
import { onPlannedEvent, takeEventPress } from "../state/eventToasts";
import type { Feature } from "./feature";

/** What my constellations have planned, when its time has come. */
export const plannedEvents: Feature = {
  events: { "constellation:event": onPlannedEvent },
  takePress: takeEventPress,

  news: { eventToasts: EventToasts },
};
