import type { Route } from "../../http/route";

/** Who is in a constellation, and what the staff does with them. */
export const members: Route[] = [];
