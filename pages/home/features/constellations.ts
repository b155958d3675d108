import { nebulaHandlers, takeNebulaPress } from "../state/events/nebulas";
import type { Feature } from "./feature";

export const constellations: Feature = {
  events: nebulaHandlers,
  takePress: takeNebulaPress,
};
