import { FRIEND_REQUEST_CHOICES, ONLINE_ALERTS_MODES } from "../../../bridge/records/UserSettings";
import { flag, oneOf, optional } from "../http/fields";
import type { Route } from "../http/route";
import { api, form } from "../http/signedIn";
import { changeSettings, settingsOf } from "../world/account";

/** The account's privacy settings. */
export const settings: Route[] = [
  api("GET /users/me/settings", ({ me }) => settingsOf(me)),
  form(
    "PATCH /users/me/settings",
    {
      readReceipts: optional(flag),
      showLastSeen: optional(flag),
      showTyping: optional(flag),
      showGlows: optional(flag),
      onlineAlerts: optional(flag),
      onlineAlertsMode: optional(oneOf(...ONLINE_ALERTS_MODES)),
      friendRequests: optional(oneOf(...FRIEND_REQUEST_CHOICES)),
    },
    ({ world, me, body }) => changeSettings(world, me, body),
  ),
];
