/** Constellations, with their stages and threads. */
export type ConstellationEvent = never;
