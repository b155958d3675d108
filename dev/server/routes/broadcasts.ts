import type { Route } from "../http/route";

/** Going live to friends. */
export const broadcasts: Route[] = [];
