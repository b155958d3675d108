import type { Route } from "../../http/route";

/** Stages, and the rooms in which they are heard. */
export const stages: Route[] = [];
