import { HANDOUT_TEXT_MAX, HANDOUT_TITLE_MAX } from "../../../../bridge/records/tabletop/Handout";
import { id, listOf, nullable, oneOf, optional, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import {
  changeHandout,
  deleteHandout,
  readHandout,
  writeHandout,
} from "../../world/tabletop/handouts";
import { campaignIn, onCampaign } from "../lookUp";

const title = text(HANDOUT_TITLE_MAX);
const body = text(HANDOUT_TEXT_MAX);
const shared = oneOf("gm", "all", "some");
const sharedWith = listOf(id);
const imageFileId = nullable(id);

/** Letters, maps and clues. */
export const handoutsRoutes: Route[] = [
  api("GET /campfire/campaigns/:id/handouts/:handoutId", (call) =>
    readHandout(call.me, campaignIn(call), call.params.handoutId),
  ),
  form(
    "POST /campfire/campaigns/:id/handouts",
    { title, body, shared, sharedWith, imageFileId },
    (call) => writeHandout(...onCampaign(call), call.body),
  ),
  form(
    "PATCH /campfire/campaigns/:id/handouts/:handoutId",
    {
      title: optional(title),
      body: optional(body),
      shared: optional(shared),
      sharedWith: optional(sharedWith),
      imageFileId: optional(imageFileId),
    },
    (call) => changeHandout(...onCampaign(call), call.params.handoutId, call.body),
  ),
  api("DELETE /campfire/campaigns/:id/handouts/:handoutId", (call) =>
    deleteHandout(...onCampaign(call), call.params.handoutId),
  ),
];
