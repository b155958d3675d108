import { anyRecord, id, nullable, oneOf, optional, text } from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import {
  changeCharacter,
  characterFor,
  createCharacter,
  findCharacter,
} from "../../world/tabletop/characters";
import { rest } from "../../world/tabletop/rests";
import { onCampaign } from "../lookUp";

const name = optional(text(60));
const sheet = optional(anyRecord);

export const characterRoutes: Route[] = [
  form(
    "POST /campfire/campaigns/:id/characters",
    {
      kind: oneOf("pc", "npc"),
      name,
      sheet,
      portraitFileId: optional(id),
      srdMonster: optional(text(80)),
    },
    (call) => createCharacter(...onCampaign(call), call.body),
  ),
  api("GET /campfire/characters/:id", ({ world, me, params }) => {
    const [campaign, character] = findCharacter(world, me, params.id);
    return characterFor(campaign, me, character);
  }),
  form(
    "PATCH /campfire/characters/:id",
    {
      name,
      sheet,
      portraitFileId: optional(nullable(id)),
      ddbUrl: optional(nullable(text(300))),
    },
    ({ world, me, params, body }) => changeCharacter(world, me, params.id, body),
  ),
  form(
    "POST /campfire/characters/:id/rest",
    { kind: oneOf("short", "long") },
    ({ world, me, params, body }) => rest(world, me, params.id, body.kind),
  ),
];
