import { messageSlots } from "../../chat/basics/messageSlots";
import { loadCards, loadNews, loadPins } from "../../constellations/basics/lists";
import { Constellations } from "../dialogs/Constellations";
import { nebulaShortcuts } from "../shortcuts/nebulaShortcuts";
import { ConstellationsTab } from "../sidebar/ConstellationsTab";
import { enterFromCrosspost, startGuard, startReading } from "../state/constellations";
import { nebulaHandlers, takeNebulaPress } from "../state/events/nebulas";
import { constellationPlaces } from "../switcher/constellationPlaces";
import type { Feature } from "./feature";

messageSlots.openCrosspost = enterFromCrosspost;

/** My constellations, and the news in them. */
export const constellations: Feature = {
  starts: [startGuard, startReading],
  loads: [loadCards, loadPins, loadNews],
  events: nebulaHandlers,
  takePress: takeNebulaPress,

  layers: { constellations: Constellations },
  tabs: { constellations: ConstellationsTab },
  places: { constellations: constellationPlaces },
  shortcuts: nebulaShortcuts,
};
