import type { Route } from "../http/route";

/** Watching videos together in a call. */
export const watch: Route[] = [];
