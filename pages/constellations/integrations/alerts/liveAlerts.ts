// What the page asks of the server about the channels that a constellation follows.
import {
  type AlertPost,
  type LiveAlert,
  liveAlertsView,
} from "../../../../bridge/records/constellations/LiveAlerts";
import { nothing } from "../../../../bridge/shape";
import { changerOf, pageCopy } from "../../administration/basics/pageCopy";
import { ask } from "../../basics/request";

/**
 * The post's own fields sit beside the channel in one flat body, so the sheet's draft can be
 * spread into it.
 */
interface NewAlert extends AlertPost, Pick<LiveAlert, "site" | "watchNebulaId"> {
  /** As it was typed. The server finds the channel. */
  channel: string;
}

/**
 * `ask` puts "/constellations" in front, so for "pond" the request goes to
 * "/constellations/pond/live-alerts".
 */
const pathOf = (id: string) => `/${id}/live-alerts`;
const alertPath = (id: string, alertId: string) => `${pathOf(id)}/${alertId}`;

/**
 * The changes answer nothing that is read, so a new state of the list is only had through `load`.
 * Send them through `changeAlerts`, which is bound to the page's copy; called bare, they leave the
 * copy as it was.
 */
export const liveAlertsApi = {
  load: (id: string) => ask(liveAlertsView, "GET", pathOf(id)),
  add: (id: string, alert: NewAlert) => ask(nothing, "POST", pathOf(id), alert),
  change: (
    id: string,
    alertId: string,
    change: AlertPost & Partial<Pick<LiveAlert, "watchNebulaId">>,
  ) => ask(nothing, "PATCH", alertPath(id, alertId), change),
  remove: (id: string, alertId: string) => ask(nothing, "DELETE", alertPath(id, alertId)),
  setMembers: (id: string, members: AlertPost | { off: true }) =>
    ask(nothing, "PUT", `${pathOf(id)}/members`, members),
};

export const liveAlerts = pageCopy("live alerts", liveAlertsApi.load, "constellation:updated");

export const changeAlerts = changerOf(liveAlerts);
