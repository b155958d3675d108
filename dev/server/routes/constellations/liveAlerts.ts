import type { Route } from "../../http/route";

/** Whose streams and videos a constellation announces. */
export const liveAlerts: Route[] = [];
