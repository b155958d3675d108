import type { Route } from "../http/route";

/** Profiles, one's own and other people's. */
export const profile: Route[] = [];
