import type { Constellation } from "../../../world/constellations/constellation";
import type { Telling } from "../../storyteller";

/** Half of the market happens on Discord. */
export function marketBridge(_telling: Telling, _market: Constellation): void {}
