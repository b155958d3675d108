import type { Constellation } from "../../../world/constellations/constellation";
import type { Telling } from "../../storyteller";

/** What the market does by itself. */
export function marketTools(_telling: Telling, _market: Constellation): void {}
