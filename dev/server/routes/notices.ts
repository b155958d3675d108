import { TEAM_REPLY_MAX } from "../../../bridge/records/Notice";
import { text } from "../http/fields";
import type { Route } from "../http/route";
import { api, form } from "../http/signedIn";
import { dismissNotice, noticesOf, replyToNotice } from "../world/team";

/** The team's notices and its announcement. */
export const notices: Route[] = [
  api("GET /notices", ({ world, me }) => noticesOf(world, me)),
  api("POST /notices/:id/seen", ({ me, params }) => dismissNotice(me, params.id)),
  form("POST /notices/:id/reply", { body: text(TEAM_REPLY_MAX) }, ({ world, me, params, body }) =>
    replyToNotice(world, me, params.id, body.body),
  ),
];
