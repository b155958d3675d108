import type { Route } from "../../http/route";

/** Who may not come back, and their appeals. */
export const bans: Route[] = [];
