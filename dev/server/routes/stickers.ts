import type { Route } from "../http/route";

/** The person's stickers. */
export const stickers: Route[] = [];
