import type { Route } from "../../http/route";

/** Announcements that one constellation takes over from another. */
export const follows: Route[] = [];
