import type { Constellation } from "../../../world/constellations/constellation";
import type { Telling } from "../../storyteller";

/** What lets outside servers in. */
export function marketKeys(_telling: Telling, _market: Constellation): void {}
