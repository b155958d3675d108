import type { Route } from "../../http/route";

/** What was said in a constellation. */
export const search: Route[] = [];
