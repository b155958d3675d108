import type { Route } from "../../http/route";

/** How somebody keeps their constellations together in the strip. */
export const folders: Route[] = [];
