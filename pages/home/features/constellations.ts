import { Constellations } from "../dialogs/Constellations";
import { ConstellationsTab } from "../sidebar/ConstellationsTab";
import { loadCards, loadNews, loadPins } from "../state/constellations";
import { nebulaHandlers, takeNebulaPress } from "../state/events/nebulas";
import type { Feature } from "./feature";

/** My constellations, and the news in them. */
export const constellations: Feature = {
  loads: [loadCards, loadPins, loadNews],
  events: nebulaHandlers,
  takePress: takeNebulaPress,

  layers: { constellations: Constellations },
  tabs: { constellations: ConstellationsTab },
};
