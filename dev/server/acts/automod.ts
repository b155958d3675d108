/*
 * Gathers the automod functions into one table of acts.
 */
import { releaseHeld, setAutomod } from "../world/constellations/nightWatch/automod";

export const AUTOMOD_ACTS = { setAutomod, releaseHeld };
