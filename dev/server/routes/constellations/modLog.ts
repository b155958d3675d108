import type { Route } from "../../http/route";

/** What those who keep order have done. */
export const modLog: Route[] = [];
