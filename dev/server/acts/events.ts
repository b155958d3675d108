// What constellations plan, for people without a window.
import { announceEvent } from "../world/constellations/inbox";

export const EVENT_ACTS = { announceEvent };
