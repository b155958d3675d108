import type { Constellation } from "../../../world/constellations/constellation";
import type { Telling } from "../../storyteller";

/** Those who work there without being people. */
export function marketBots(_telling: Telling, _market: Constellation): void {}
