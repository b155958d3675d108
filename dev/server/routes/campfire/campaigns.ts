import { flag, id, number, oneOf, optional, recordOf, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, type Call, form, upload } from "../../http/signedIn";
import { callFor } from "../../world/calls/call";
import { chatFor } from "../../world/chats/chat";
import {
  campaignFor,
  changeCampaign,
  createCampaign,
  deleteCampaign,
} from "../../world/tabletop/campaign";
import { keepFile } from "../../world/tabletop/files";
import { campaignsIn } from "../../world/tabletop/homes";
import {
  joinTable,
  leaveTable,
  lightTable,
  pingTable,
  putOutTable,
} from "../../world/tabletop/lighting";
import { roll, rollsBefore } from "../../world/tabletop/rolling";
import { tableFor } from "../../world/tabletop/sight";

const COORDINATE = number(-100_000, 100_000);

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

const campaignIn = ({ world, me, params }: Pick<Call<"/:id">, "world" | "me" | "params">) =>
  campaignFor(world, me, params.id);

export const campaignRoutes: Route[] = [
  api("GET /campfire/homes/:kind/:homeId/campaigns", ({ world, me, params }) =>
    campaignsIn(world, me, chatFor(world, me, params.homeId)),
  ),
  form(
    "POST /campfire/campaigns",
    { home: recordOf({ kind: oneOf("chat", "nebula"), id }), name: text(60) },
    ({ world, me, body }) => {
      const campaign = createCampaign(world, me, chatFor(world, me, body.home.id), body.name);
      return { id: campaign.id };
    },
  ),
  api("GET /campfire/campaigns/:id", (call) => tableFor(call.world, campaignIn(call), call.me)),
  form(
    "PATCH /campfire/campaigns/:id",
    { name: optional(text(60)), settings: optional(settings) },
    (call) => {
      changeCampaign(call.world, call.me, campaignIn(call), call.body);
      return tableFor(call.world, campaignIn(call), call.me).campaign;
    },
  ),
  api("DELETE /campfire/campaigns/:id", (call) =>
    deleteCampaign(call.world, call.me, campaignIn(call)),
  ),
  upload("POST /campfire/campaigns/:id/files", (call) => {
    campaignIn(call);
    return keepFile(call.world, call.body);
  }),
  form("POST /campfire/campaigns/:id/open", { callId: id }, (call) =>
    lightTable(
      call.world,
      call.me,
      campaignIn(call),
      callFor(call.world, call.me, call.body.callId),
    ),
  ),
  api("POST /campfire/campaigns/:id/close", (call) => putOutTable(call.world, campaignIn(call))),
  form("POST /campfire/campaigns/:id/presence", { away: optional(flag) }, (call) =>
    (call.body.away ? leaveTable : joinTable)(call.world, call.me, campaignIn(call)),
  ),
  form("POST /campfire/campaigns/:id/ping", { sceneId: id, x: COORDINATE, y: COORDINATE }, (call) =>
    pingTable(call.world, call.me, campaignIn(call), call.body),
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
      whisperTo: optional({ accepts: (value): value is string[] => Array.isArray(value) }),
    },
    (call) => roll(call.world, call.me, campaignIn(call), call.body.expression, call.body),
  ),
];
