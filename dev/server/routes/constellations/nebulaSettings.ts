import type { Route } from "../../http/route";

/** What a constellation's nebulas and categories are. */
export const nebulaSettings: Route[] = [];
