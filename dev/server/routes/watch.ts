import type { Route } from "../http/route";
import { api, type Call, unavailable } from "../http/signedIn";

const nothingPlays = ({ params }: Call<"/:id">) => ({
  callId: params.id,
  watch: null,
  serverNow: Date.now(),
});

/** Watching together needs a call, so nothing ever plays. */
export const watch: Route[] = [
  api("GET /calls/:id/watch", nothingPlays),
  api("DELETE /calls/:id/watch", nothingPlays),
  ...unavailable("This server has no calls to watch in.", [
    "GET /calls/watch/preview",
    "POST /calls/:id/watch",
    "POST /calls/:id/watch/:action",
  ]),
];
