import type { Route } from "../../http/route";

/** Attacks, the damage that waits for the game master, and death saves. */
export const attackRoutes: Route[] = [];
