import type { Route } from "../../http/route";

/** What a constellation keeps out by itself. */
export const automod: Route[] = [];
