import type { Route } from "../http/route";

/** The person's own status. */
export const status: Route[] = [];
