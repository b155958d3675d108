import type { Route } from "../http/route";

/** Reporting a person or a message. */
export const reports: Route[] = [];
