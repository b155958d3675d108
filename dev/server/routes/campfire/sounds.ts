import type { Route } from "../../http/route";

/** Short sounds for everybody, and whispers. */
export const soundsRoutes: Route[] = [];
