/*
 * Gives moderators their dashboard and passes on what they decide about reports, held messages and
 * raids. Handlers spread the caller's place in the constellation into a world function and add the
 * ids from the path or body. Clearing a raid may come without a list of people, in which case
 * undefined goes on to `clearRaid`, while kicking needs the list.
 */
import { id, listOf, oneOf, optional } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import { dashboardFor } from "../../world/constellations/nightWatch/dashboard";
import { keepHidden } from "../../world/constellations/nightWatch/held";
import { clearRaid, kickRaiders, raidJoinersFor } from "../../world/constellations/nightWatch/raid";
import { assignReport, resolveReport } from "../../world/constellations/nightWatch/reports";
import { onConstellation } from "./constellation";

/**
 * Minutes, the unit in which `resolveReport` takes the length of a timeout.
 */
const HOUR_MINUTES = 60;

/** What waits for those who keep order, and raids. */
export const nightWatch: Route[] = [
  api("GET /constellations/:id/watch", (call) => dashboardFor(...onConstellation(call))),
  api("POST /constellations/:id/reports/:reportId/assign", (call) =>
    assignReport(...onConstellation(call), call.params.reportId),
  ),
  form(
    "POST /constellations/:id/reports/:reportId/resolve",
    { action: oneOf("delete", "delete_timeout", "dismiss"), length: optional(oneOf("1h")) },
    (call) => {
      // The app's three actions become two for the world: "delete_timeout" goes on as "delete"
      // with 60 minutes, while "delete" and "dismiss" go on without any minutes.
      const { action } = call.body;
      resolveReport(
        ...onConstellation(call),
        call.params.reportId,
        action === "delete_timeout" ? { action: "delete", minutes: HOUR_MINUTES } : { action },
      );
    },
  ),
  api("POST /constellations/:id/held/:heldId/keep", (call) =>
    keepHidden(...onConstellation(call), call.params.heldId),
  ),

  api("GET /constellations/:id/raid/joiners", (call) => ({
    joiners: raidJoinersFor(...onConstellation(call)),
  })),
  form("POST /constellations/:id/raid/clear", { userIds: optional(listOf(id)) }, (call) =>
    clearRaid(...onConstellation(call), call.body.userIds),
  ),
  form("POST /constellations/:id/raid/kick", { userIds: listOf(id) }, (call) =>
    kickRaiders(...onConstellation(call), call.body.userIds),
  ),
];
