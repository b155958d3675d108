/*
 * Checks what the map pages send about scenes, fog and tokens, and hands it to the world
 * functions. The field sets at the top are shared: a scene's are used for making and changing it,
 * a token's for placing and changing it, with further fields spread in beside them. Some bodies
 * are reshaped on the way, as when a scene's grid goes through normalizeGrid or a token's path is
 * taken out and passed as an argument of its own.
 */
import { TOKEN_LAYERS } from "../../../../bridge/records/tabletop/Token";
import type { BuiltMap } from "../../../../pages/tabletop/rules/builtMap";
import { MAP_THEMES, normalizeGrid } from "../../../../pages/tabletop/rules/map";
import type { Field } from "../../http/fields";
import {
  anyRecord,
  flag,
  id,
  listOf,
  nullable,
  oneOf,
  optional,
  recordOf,
  text,
  wholeNumber,
} from "../../http/fields";
import type { Route } from "../../http/route";
import { api, form } from "../../http/signedIn";
import {
  activateScene,
  changeScene,
  createScene,
  deleteScene,
  drawFog,
  sceneById,
} from "../../world/tabletop/scenes";
import { sceneFor, tokensFor } from "../../world/tabletop/sight";
import { changeToken, placeToken, removeToken } from "../../world/tabletop/tokens";
import { onCampaign } from "../lookUp";

/** Pages round whatever they send. */
export const COORDINATE = wholeNumber(-100_000, 100_000);
const LENGTH = wholeNumber(100, 20_000);
const CELLS = wholeNumber(1, 20);
const LAYERS_MAX = 20;
const PATH_MAX = 20;

/**
 * The length has to be checked as well, because every is true for an empty list: [120, -40]
 * passes, [120] and [] don't. COORDINATE.accepts is handed over bare, so it gets called without
 * its object and mustn't rely on this.
 */
const point: Field<[number, number]> = {
  accepts: (value): value is [number, number] =>
    Array.isArray(value) && value.length === 2 && value.every(COORDINATE.accepts),
};
const shape = recordOf({ kind: oneOf("rect", "poly"), points: listOf(point) });

/** With whatever else the pages keep in it. */
const pieces = listOf(anyRecord);
/**
 * Pieces are only checked to be records, which is why the scene route has to cast the result to
 * BuiltMap. Floors, walls, objects and notes must all be sent, even when empty; terrain and layers
 * may be missing.
 */
const built = recordOf({
  floors: pieces,
  walls: pieces,
  objects: pieces,
  notes: pieces,
  terrain: optional(pieces),
  layers: optional(listOf(anyRecord, LAYERS_MAX)),
});

const scene = {
  name: optional(text(60)),
  widthPx: optional(LENGTH),
  heightPx: optional(LENGTH),
  backgroundFileId: optional(nullable(id)),
};

/**
 * The value may go below zero while max may not: -7 of 45 passes, a max of -1 doesn't. Either can
 * be null.
 */
const bar = recordOf({
  value: nullable(wholeNumber(-99_999, 99_999)),
  max: nullable(wholeNumber(0, 99_999)),
  color: text(9),
  show: oneOf("all", "owner", "gm"),
});

const token = {
  layer: optional(oneOf(...TOKEN_LAYERS)),
  characterId: optional(nullable(id)),
  imageFileId: optional(nullable(id)),
  name: optional(text(60)),
  controlledBy: optional(listOf(id)),
};

const ROUNDS = wholeNumber(1, 100);
const CONDITIONS_MAX = 40;

/** By condition. */
const timers: Field<Record<string, number>> = {
  // The record check comes first, since Object.keys would throw on null. An empty record passes,
  // and so does { prone: 3 }; { prone: 0 } doesn't, so a timer that has run out has to be left
  // out.
  accepts: (value): value is Record<string, number> =>
    anyRecord.accepts(value) &&
    Object.keys(value).length <= CONDITIONS_MAX &&
    Object.values(value).every(ROUNDS.accepts),
};

/**
 * Everything is optional, so a change can send just what differs, such as x and y alone.
 * Conditions and their timers share one cap of 40, but nothing here compares the names in the two.
 */
const tokenChanges = {
  ...token,
  x: optional(COORDINATE),
  y: optional(COORDINATE),
  path: optional(listOf(point, PATH_MAX)),
  w: optional(CELLS),
  h: optional(CELLS),
  bars: optional(listOf(nullable(bar), 3)),
  conditions: optional(listOf(text(40), CONDITIONS_MAX)),
  conditionTimers: optional(timers),
  aura: optional(nullable(recordOf({ radiusFt: wholeNumber(0, 1000), color: text(9) }))),
  showName: optional(flag),
  elevation: optional(wholeNumber(-1000, 10_000)),
  locked: optional(flag),
};

/** Scenes, their fog and their tokens. */
export const mapRoutes: Route[] = [
  form("POST /campfire/campaigns/:id/scenes", scene, (call) =>
    createScene(...onCampaign(call), call.body),
  ),
  api("POST /campfire/campaigns/:id/scenes/:sceneId/activate", (call) =>
    activateScene(...onCampaign(call), call.params.sceneId),
  ),
  api("GET /campfire/scenes/:id", ({ world, me, params }) => {
    // The scene and its tokens are both made from this one lookup, and both for the person who
    // asks, so the answer can differ from viewer to viewer.
    const [campaign, kept] = sceneById(world, me, params.id);
    return { scene: sceneFor(campaign, kept, me), tokens: tokensFor(campaign, kept, me) };
  }),
  form(
    "PATCH /campfire/scenes/:id",
    {
      ...scene,
      theme: optional(oneOf(...MAP_THEMES)),
      grid: optional(anyRecord),
      built: optional(built),
      fog: optional(recordOf({ enabled: flag })),
      musicTrackId: optional(nullable(id)),
    },
    ({ world, me, params, body: { grid, built: map, fog, ...body } }) =>
      changeScene(world, me, params.id, {
        ...body,
        ...(grid && { grid: normalizeGrid(grid) }),
        ...(map && { built: map as unknown as BuiltMap }),
        ...(fog && { fog: { enabled: fog.enabled, revealed: [] } }),
      }),
  ),
  api("DELETE /campfire/scenes/:id", ({ world, me, params }) => deleteScene(world, me, params.id)),
  form(
    "POST /campfire/scenes/:id/fog",
    { op: oneOf("reveal", "hide", "reset", "revealAll"), shape: optional(shape) },
    ({ world, me, params, body }) => drawFog(world, me, params, body),
  ),

  form(
    "POST /campfire/scenes/:id/tokens",
    { x: COORDINATE, y: COORDINATE, srdMonster: optional(text(80)), ...token },
    ({ world, me, params, body }) => placeToken(world, me, params.id, body),
  ),
  form(
    "PATCH /campfire/tokens/:id",
    tokenChanges,
    ({ world, me, params, body: { path, ...body } }) =>
      changeToken(world, me, params.id, body, path),
  ),
  api("DELETE /campfire/tokens/:id", ({ world, me, params }) => removeToken(world, me, params.id)),
];
