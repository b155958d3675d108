import type { Route } from "../http/route";
import { fixed, unavailable } from "../http/signedIn";

/** There is no media server here, so nobody is ever live. */
export const broadcasts: Route[] = [
  ...fixed({ "GET /broadcasts/mine": { broadcast: null, viewers: [] }, "DELETE /broadcasts": {} }),
  ...unavailable("Nobody can go live on this server.", [
    "POST /broadcasts",
    "POST /broadcasts/:userId/watch",
  ]),
];
