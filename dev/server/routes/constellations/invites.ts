import type { Route } from "../../http/route";

/** Who is asked to come, and links that let people in. */
export const invites: Route[] = [];
