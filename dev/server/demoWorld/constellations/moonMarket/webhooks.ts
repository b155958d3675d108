import type { Constellation } from "../../../world/constellations/constellation";
import type { Telling } from "../../storyteller";

/** What outside servers tell the market, and hear of it. */
export function marketWebhooks(_telling: Telling, _market: Constellation): void {}
