// What keeps a constellation in order, by people without a window.
import { pauseJoins, reopenJoins } from "../world/constellations/nightWatch/pause";
import { changeSafety } from "../world/constellations/nightWatch/safety";
import { kick, silence } from "../world/constellations/staff";

export const SAFETY_ACTS = { changeSafety, pauseJoins, reopenJoins, kick, silence };
