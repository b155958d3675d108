import type { Constellation } from "../../../world/constellations/constellation";
import type { Telling } from "../../storyteller";

/** Whose streams the market watches. */
export function marketAlerts(_telling: Telling, _market: Constellation): void {}
