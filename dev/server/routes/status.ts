import { OWN_STATUSES, STATUS_CLEAR_AFTER } from "../../../bridge/records/MyStatus";
import { flag, nullable, oneOf, optional, text } from "../http/fields";
import type { Route } from "../http/route";
import { api, form } from "../http/signedIn";
import { changeSharing } from "../world/gameSharing";
import { myStatusOf, setStatus } from "../world/status";

/** One's own status, and the game that another of one's devices shares. */
export const status: Route[] = [
  api("GET /users/me/status", ({ world, me }) => myStatusOf(world, me)),
  form(
    "PATCH /users/me/status",
    {
      status: optional(oneOf(...OWN_STATUSES)),
      statusText: optional(nullable(text(200))),
      statusClearAfter: optional(oneOf(...STATUS_CLEAR_AFTER)),
      timeZone: optional(text(64)),
    },
    ({ world, me, body }) => setStatus(world, me, body),
  ),
  form(
    "PUT /users/me/activity-sharing",
    { share: optional(flag), hide: optional(text(128)) },
    ({ world, me, body }) => changeSharing(world, me, body),
  ),
];
