import type { Route } from "../http/route";

/** Calls and screen sharing. */
export const calls: Route[] = [];
