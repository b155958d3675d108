import { id, listOf, oneOf, optional } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, type Call, form } from "../../http/signedIn";
import { dashboardFor } from "../../world/constellations/nightWatch/dashboard";
import { keepHidden } from "../../world/constellations/nightWatch/held";
import { clearRaid, kickRaiders, raidJoinersFor } from "../../world/constellations/nightWatch/raid";
import { assignReport, resolveReport } from "../../world/constellations/nightWatch/reports";
import { constellationIn } from "./constellation";

const HOUR_MINUTES = 60;

const here = (call: Pick<Call, "world" | "me"> & { params: { id: string } }) =>
  [call.world, call.me, constellationIn(call)] as const;

/** What waits for those who keep order, and raids. */
export const nightWatch: Route[] = [
  api("GET /constellations/:id/watch", (call) => dashboardFor(...here(call))),
  api("POST /constellations/:id/reports/:reportId/assign", (call) =>
    assignReport(...here(call), call.params.reportId),
  ),
  form(
    "POST /constellations/:id/reports/:reportId/resolve",
    { action: oneOf("delete", "delete_timeout", "dismiss"), length: optional(oneOf("1h")) },
    (call) => {
      const { action } = call.body;
      resolveReport(
        ...here(call),
        call.params.reportId,
        action === "delete_timeout" ? { action: "delete", minutes: HOUR_MINUTES } : { action },
      );
    },
  ),
  api("POST /constellations/:id/held/:heldId/keep", (call) =>
    keepHidden(...here(call), call.params.heldId),
  ),

  api("GET /constellations/:id/raid/joiners", (call) => ({
    joiners: raidJoinersFor(...here(call)),
  })),
  form("POST /constellations/:id/raid/clear", { userIds: optional(listOf(id)) }, (call) =>
    clearRaid(...here(call), call.body.userIds),
  ),
  form("POST /constellations/:id/raid/kick", { userIds: listOf(id) }, (call) =>
    kickRaiders(...here(call), call.body.userIds),
  ),
];
