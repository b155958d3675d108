import type { Route } from "../../http/route";

/** How outside servers write into a constellation, and are told of what happens there. */
export const webhooks: Route[] = [];
