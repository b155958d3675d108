/** Constellations. */
export const constellations = {};
