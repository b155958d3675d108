import type { Route } from "../http/route";

/** Connected apps. */
export const apps: Route[] = [];
