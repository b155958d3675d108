import type { Route } from "../../http/route";

/** The keys by which bots come into a constellation. */
export const keys: Route[] = [];
