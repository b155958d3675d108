/*
 * Manages which channels a constellation announces when they stream or post, and separately
 * whether it announces its members' streams. The three forms build on the same POST fields, and
 * each handler passes its values on to the rules. The members' setting shares the path's shape
 * with a single alert, but PUT is used for it alone, so the two don't meet.
 */
import { ALERT_SITES } from "../../../../bridge/records/MessageCards";
import {
  LIVE_ALERT_CHANNEL_MAX,
  LIVE_ALERT_MESSAGE_MAX,
} from "../../../../pages/constellations/integrations/alerts/templates";
import { id, nullable, oneOf, optional, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import {
  changeAlert,
  followChannel,
  liveAlertsFor,
  setMembersStreams,
  unfollowChannel,
} from "../../world/constellations/liveAlerts/rules";
import { onConstellation } from "./constellation";

const PING_MAX = 36;

const POST = {
  nebulaId: id,
  ping: nullable(text(PING_MAX)),
  message: text(LIVE_ALERT_MESSAGE_MAX),
};
/**
 * The site and channel are asked for only here, so a change can't point an alert at another
 * channel.
 */
const NEW = {
  ...POST,
  site: oneOf(...ALERT_SITES),
  channel: text(LIVE_ALERT_CHANNEL_MAX),
  watchNebulaId: nullable(id),
};
const MEMBERS = {
  off: optional(oneOf(true)),
  nebulaId: optional(id),
  ping: optional(POST.ping),
  message: optional(POST.message),
};
/**
 * The watched nebula may be left out as well as set to null, while the POST fields must all be
 * sent again.
 */
const CHANGE = { ...POST, watchNebulaId: optional(nullable(id)) };

const PATH = "/constellations/:id/live-alerts";

/** Whose streams and videos a constellation announces. */
export const liveAlerts: Route[] = [
  api(`GET ${PATH}`, (call) => liveAlertsFor(...onConstellation(call))),
  form(`POST ${PATH}`, NEW, (call) => followChannel(...onConstellation(call), call.body)),
  form(`PATCH ${PATH}/:alertId`, CHANGE, (call) =>
    changeAlert(...onConstellation(call), call.params.alertId, call.body),
  ),
  api(`DELETE ${PATH}/:alertId`, (call) =>
    unfollowChannel(...onConstellation(call), call.params.alertId),
  ),
  form(`PUT ${PATH}/members`, MEMBERS, (call) => {
    const { off, nebulaId = null, ping = null, message = "" } = call.body;
    // Null switches the members' announcements off, whatever else was sent. Otherwise the gaps are
    // filled in: { message: "Hi" } becomes { nebulaId: null, ping: null, message: "Hi" }.
    setMembersStreams(...onConstellation(call), off ? null : { nebulaId, ping, message });
  }),
];
