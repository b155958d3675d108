import type { Route } from "../../http/route";

/** What a constellation asks of its members. */
export const safety: Route[] = [];
