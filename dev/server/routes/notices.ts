import type { Route } from "../http/route";

/** Notices and announcements from the team. */
export const notices: Route[] = [];
