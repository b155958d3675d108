import type { Route } from "../../http/route";

/** What a constellation has planned. */
export const events: Route[] = [];
