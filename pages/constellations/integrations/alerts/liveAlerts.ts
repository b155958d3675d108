// What the page asks of the server about the channels that a constellation follows.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import {
  type AlertPost,
  type LiveAlert,
  liveAlertsView,
} from "../../../../bridge/records/constellations/LiveAlerts";
import { nothing } from "../../../../bridge/shape";
import type { Tell } from "../../../foundation/answers/session";
import { pageCopy } from "../../administration/basics/pageCopy";
import { ask } from "../../basics/request";

interface NewAlert extends AlertPost, Pick<LiveAlert, "site" | "watchNebulaId"> {
  /** As it was typed. The server finds the channel. */
  channel: string;
}

const pathOf = (id: string) => `/${id}/live-alerts`;
const alertPath = (id: string, alertId: string) => `${pathOf(id)}/${alertId}`;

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

/** Ends once the page shows what has changed. */
export async function changeAlerts(
  constellationId: string,
  call: Promise<ApiResult<unknown>>,
  tell?: Tell,
) {
  const copy = liveAlerts.of(constellationId);
  const answer = await copy.write(call, tell);
  // Somebody else may have taken the alert away.
  if (answer?.ok || answer?.error === "not_found") await copy.load();
  return answer;
}
