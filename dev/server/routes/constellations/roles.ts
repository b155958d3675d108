import type { Route } from "../../http/route";

/** The roles of a constellation. */
export const roles: Route[] = [];
