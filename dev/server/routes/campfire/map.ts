import type { Field } from "../../http/fields";
import {
  anyRecord,
  id,
  listOf,
  nullable,
  number,
  oneOf,
  optional,
  recordOf,
  text,
} from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import { campaignFor } from "../../world/tabletop/campaign";
import {
  activateScene,
  changeScene,
  createScene,
  drawFog,
  type FogStep,
  sceneById,
} from "../../world/tabletop/scenes";
import { sceneFor, tokensFor } from "../../world/tabletop/sight";
import { changeToken, placeToken, removeToken } from "../../world/tabletop/tokens";

const COORDINATE = number(-100_000, 100_000);
const LENGTH = number(100, 20_000);
const point: Field<[number, number]> = {
  accepts: (value): value is [number, number] =>
    Array.isArray(value) && value.length === 2 && value.every(COORDINATE.accepts),
};
const shape = recordOf({ kind: oneOf("rect", "poly"), points: listOf(point) });

const scene = {
  name: optional(text(60)),
  widthPx: optional(LENGTH),
  heightPx: optional(LENGTH),
  backgroundFileId: optional(nullable(id)),
};

const token = {
  layer: optional(oneOf("map", "tokens", "gm")),
  characterId: optional(id),
  imageFileId: optional(id),
  name: optional(text(60)),
  controlledBy: optional(listOf(id)),
};

/** Without the fields that the body lacks. */
const given = <Body extends object>(body: Body): Body => JSON.parse(JSON.stringify(body));

/** Scenes, their fog and their tokens. */
export const mapRoutes: Route[] = [
  form("POST /campfire/campaigns/:id/scenes", scene, ({ world, me, params, body }) =>
    createScene(world, me, campaignFor(world, me, params.id), given(body) as object),
  ),
  api("POST /campfire/campaigns/:id/scenes/:sceneId/activate", ({ world, me, params }) =>
    activateScene(world, me, campaignFor(world, me, params.id), params.sceneId),
  ),
  api("GET /campfire/scenes/:id", ({ world, me, params }) => {
    const [campaign, kept] = sceneById(world, me, params.id);
    return { scene: sceneFor(campaign, kept, me), tokens: tokensFor(campaign, kept, me) };
  }),
  form(
    "PATCH /campfire/scenes/:id",
    {
      ...scene,
      theme: optional(text(20)),
      grid: optional(anyRecord),
      built: optional(anyRecord),
      fog: optional(anyRecord),
    },
    ({ world, me, params, body }) => changeScene(world, me, params.id, given(body) as object),
  ),
  form(
    "POST /campfire/scenes/:id/fog",
    { op: oneOf("reveal", "hide", "reset", "revealAll"), shape: optional(shape) },
    ({ world, me, params, body }) => drawFog(world, me, params, body as FogStep),
  ),
  form(
    "POST /campfire/scenes/:id/tokens",
    { x: COORDINATE, y: COORDINATE, srdMonster: optional(text(80)), ...token },
    ({ world, me, params, body }) =>
      placeToken(world, me, params.id, given(body) as typeof body & { x: number; y: number }),
  ),
  form(
    "PATCH /campfire/tokens/:id",
    { x: optional(COORDINATE), y: optional(COORDINATE), path: optional(listOf(point)), ...token },
    ({ world, me, params, body }) => {
      const { path: _path, ...changes } = given(body);
      return changeToken(world, me, params.id, changes as object);
    },
  ),
  api("DELETE /campfire/tokens/:id", ({ world, me, params }) => removeToken(world, me, params.id)),
];
