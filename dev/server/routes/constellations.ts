import type { Route } from "../http/route";

/** Constellations. */
export const constellations: Route[] = [];
