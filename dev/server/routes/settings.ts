import type { Route } from "../http/route";

/** The settings that the server keeps for the account. */
export const settings: Route[] = [];
