import type { Route } from "../../http/route";

/** What waits for those who keep order, and raids. */
export const nightWatch: Route[] = [];
