import type { Route } from "../../http/route";

/** Name, looks and rules, and the end of a constellation. */
export const settings: Route[] = [];
