import { flag } from "../http/fields";
import type { Route } from "../http/route";
import { api, fixed, form } from "../http/signedIn";
import { friendsLiveOf, muteLive } from "../world/streams";
import { personIn } from "./lookUp";

/** No account can be linked here: people have theirs from the start. */
export const connections: Route[] = [
  ...fixed({
    "GET /connections": { accounts: [], available: { twitch: false, kick: false, steam: false } },
  }),
  api("GET /connections/friends-live", ({ world, me }) => friendsLiveOf(world, me)),
  form("PUT /connections/muted-live/:userId", { muted: flag }, (call) =>
    muteLive(call.me, personIn(call), call.body.muted),
  ),
];
