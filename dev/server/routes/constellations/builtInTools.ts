import type { Route } from "../../http/route";

/** What a constellation does by itself. */
export const builtInTools: Route[] = [];
