import { nebulaHandlers, takeNebulaPress } from "../state/events/nebulas";
import type { Feature } from "./feature";

/** The news in constellations. */
export const constellations: Feature = {
  events: nebulaHandlers,
  takePress: takeNebulaPress,
};
