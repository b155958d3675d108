import { flag, id, listOf, nullable, oneOf, optional, recordOf, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, type Call, form, upload } from "../../http/signedIn";
import { callFor } from "../../world/calls/call";
import {
  changeCampaign,
  checkRuns,
  createCampaign,
  deleteCampaign,
} from "../../world/tabletop/campaign";
import {
  pauseTable,
  pingTable,
  resumeTable,
  showPlace,
  spotlight,
} from "../../world/tabletop/cues";
import { uploadFile } from "../../world/tabletop/files";
import { campaignsIn, homeFor } from "../../world/tabletop/homes";
import { lightTable, putOutTable } from "../../world/tabletop/lighting";
import {
  joinTable,
  leaveTable,
  letBackIn,
  removePlayer,
  setRole,
} from "../../world/tabletop/members";
import { roll, rollsBefore } from "../../world/tabletop/rolling";
import { tableFor } from "../../world/tabletop/table";
import { campaignIn, onCampaign, personIn } from "../lookUp";
import { COORDINATE } from "./map";

const PLACE = { sceneId: id, x: COORDINATE, y: COORDINATE };

const settings = recordOf({
  rules: optional(oneOf("2014", "2024")),
  gmApprovesDamage: optional(flag),
  showMonsterHp: optional(oneOf("exact", "bloodied", "none")),
  diceVisibility: optional(oneOf("all", "gm")),
  moveOnTurn: optional(flag),
  leveling: optional(oneOf("milestone", "xp")),
  diagonal: optional(oneOf("5", "5-10")),
  tokensLocked: optional(flag),
  placeHidden: optional(flag),
});

/** For what only its game master may do. */
function ownCampaignIn(call: Pick<Call<"/:id">, "world" | "me" | "params">) {
  const campaign = campaignIn(call);
  checkRuns(campaign, call.me);
  return campaign;
}

export const campaignRoutes: Route[] = [
  api("GET /campfire/homes/:kind/:homeId/campaigns", ({ world, me, params }) =>
    campaignsIn(world, me, homeFor(world, me, params.kind, params.homeId)),
  ),
  form(
    "POST /campfire/campaigns",
    { home: recordOf({ kind: oneOf("chat", "nebula"), id }), name: text(60) },
    ({ world, me, body: { home, name } }) => {
      const campaign = createCampaign(world, me, homeFor(world, me, home.kind, home.id), name);
      return tableFor(world, campaign, me).campaign;
    },
  ),
  api("GET /campfire/campaigns/:id", (call) => tableFor(call.world, campaignIn(call), call.me)),
  form(
    "PATCH /campfire/campaigns/:id",
    { name: optional(text(60)), settings: optional(settings) },
    (call) => {
      changeCampaign(...onCampaign(call), call.body);
      return tableFor(call.world, campaignIn(call), call.me).campaign;
    },
  ),
  api("DELETE /campfire/campaigns/:id", (call) => deleteCampaign(...onCampaign(call))),
  upload("POST /campfire/campaigns/:id/files", (call) =>
    uploadFile(...onCampaign(call), {
      kind: call.query.get("kind"),
      type: call.type ?? "",
      bytes: call.body,
    }),
  ),
  form("PUT /campfire/campaigns/:id/members/:userId", { role: oneOf("gm", "player") }, (call) =>
    setRole(...onCampaign(call), personIn(call), call.body.role),
  ),
  form("POST /campfire/campaigns/:id/members/:userId/remove", { removed: flag }, (call) => {
    const change = call.body.removed ? removePlayer : letBackIn;
    change(call.world, ownCampaignIn(call), personIn(call));
  }),

  form("POST /campfire/campaigns/:id/open", { callId: id }, (call) =>
    lightTable(...onCampaign(call), callFor(call.world, call.me, call.body.callId)),
  ),
  api("POST /campfire/campaigns/:id/close", (call) => putOutTable(call.world, ownCampaignIn(call))),
  form("POST /campfire/campaigns/:id/presence", { away: optional(flag) }, (call) =>
    (call.body.away ? leaveTable : joinTable)(...onCampaign(call)),
  ),
  form("POST /campfire/campaigns/:id/ping", PLACE, (call) =>
    pingTable(...onCampaign(call), call.body),
  ),
  form("POST /campfire/campaigns/:id/view", PLACE, (call) =>
    showPlace(...onCampaign(call), call.body),
  ),
  form("POST /campfire/campaigns/:id/pause", { on: flag, message: optional(text(120)) }, (call) =>
    call.body.on
      ? pauseTable(...onCampaign(call), call.body.message)
      : resumeTable(...onCampaign(call)),
  ),
  form("POST /campfire/campaigns/:id/spotlight", { userId: nullable(id) }, (call) =>
    spotlight(...onCampaign(call), call.body.userId),
  ),

  api("GET /campfire/campaigns/:id/rolls", (call) => ({
    rolls: rollsBefore(campaignIn(call), call.me, call.query.get("before") ?? ""),
  })),
  form(
    "POST /campfire/campaigns/:id/rolls",
    {
      expression: text(200),
      label: optional(text(100)),
      characterId: optional(id),
      visibility: optional(oneOf("all", "gm", "whisper")),
      whisperTo: optional(listOf(id)),
    },
    (call) => roll(...onCampaign(call), call.body.expression, call.body),
  ),
];
