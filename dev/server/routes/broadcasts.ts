import type { LiveBroadcast } from "../../../bridge/records/SocialState";
import { flag, optional, text } from "../http/fields";
import type { Route } from "../http/route";
import { fixed, form } from "../http/signedIn";
import { ROOM } from "./calls";

/** Plain records: no broadcast is kept, and nobody is told of one. */
export const broadcasts: Route[] = [
  form("POST /broadcasts", { title: optional(text(60)), notify: flag }, ({ me, body }) => ({
    ...ROOM,
    broadcast: {
      userId: me.id,
      title: body.title ?? null,
      viewers: 0,
      startedAt: new Date().toISOString(),
      notified: body.notify,
    } satisfies LiveBroadcast,
  })),
  ...fixed({
    "GET /broadcasts/mine": { broadcast: null, viewers: [] },
    "DELETE /broadcasts": {},
    "POST /broadcasts/:userId/watch": ROOM,
  }),
];
