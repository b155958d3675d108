import type { Route } from "../http/route";

/** The tabletop. */
export const campfire: Route[] = [];
