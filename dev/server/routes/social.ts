import type { Route } from "../http/route";

/** Free to hang, birthdays and the year in review. */
export const social: Route[] = [];
