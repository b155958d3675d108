// What constellations plan, for people without a window.
import { answerEvent, changeEvent, eventsIn, planEvent } from "../world/constellations/events";

export const EVENT_ACTS = { eventsIn, planEvent, changeEvent, answerEvent };
