import type { Route } from "../http/route";
import { fixed, unavailable } from "../http/signedIn";

/** There is no media server here, so no call ever runs. */
export const calls: Route[] = [
  ...fixed({
    "GET /calls/active": { calls: [] },
    "POST /calls/:id/decline": {},
    "POST /calls/:id/leave": {},
  }),
  ...unavailable("This server has no calls.", [
    "POST /calls",
    "POST /calls/:id/answer",
    "POST /calls/:id/join",
    "POST /calls/:id/ring",
    "POST /calls/:id/add",
    "POST /calls/:id/stay",
  ]),
];
