import { ok } from "../http/reply";
import { type Route, route } from "../http/route";

/** Whether the server is paused. */
export const appStatus: Route[] = [
  route({
    method: "GET",
    path: "/status",
    token: false,
    version: false,
    whilePaused: true,
    answer: ({ world: { pause } }) =>
      ok(pause ? { paused: true, message: pause.message, since: pause.since } : { paused: false }),
  }),
];
