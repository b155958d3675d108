// The maps of a campaign, and the fog on them.
import { randomUUID } from "node:crypto";
import type { FogShape, Scene } from "../../../../bridge/records/tabletop/Scene";
import { DEFAULT_GRID } from "../../../../pages/tabletop/rules/map";
import type { Person } from "../people";
import { invalid, notFound } from "../refusal";
import type { World } from "../world";
import { type Campaign, checkRuns, findOwn, type KeptScene, runs, tellAll } from "./campaign";
import { checkFile } from "./files";
import { playFor } from "./music";
import { sceneFor, scenesIn, tokensFor } from "./sight";

/**
 * Adds, changes, shows and deletes the scenes of a campaign, draws their fog, and tells the
 * members after each step. campaign.scenes holds them all and campaign.scene points at the one on
 * show; the two share the same objects, which are compared by identity. State is changed first and
 * told afterwards, because each member's message is worked out from what is kept at that moment.
 */
export type NewScene = Partial<Omit<KeptScene, "id" | "tokens" | "onTheWay">>;

/**
 * Shared by new scenes that bring no map of their own, so put a new object in its place: pushing
 * into these lists would change the other scenes too.
 */
const EMPTY_MAP = { floors: [], walls: [], objects: [], notes: [] };
const NOT_THERE = "That scene isn't there anymore.";

/** The first one is on show from the start. */
export function addScene(world: World, campaign: Campaign, given: NewScene = {}): KeptScene {
  // The position is one past the last scene's: 0 for the first, 5 after a 4. What is given comes
  // last and replaces any of these values.
  const scene: KeptScene = {
    id: randomUUID(),
    name: `Scene ${campaign.scenes.length + 1}`,
    position: (campaign.scenes.at(-1)?.position ?? -1) + 1,
    widthPx: 1400,
    heightPx: 980,
    grid: DEFAULT_GRID,
    backgroundFileId: null,
    theme: "stone",
    built: EMPTY_MAP,
    fog: { enabled: false, revealed: [] },
    musicTrackId: null,
    updatedAt: world.clock.stamp(),
    tokens: new Map(),
    onTheWay: new Map(),
    ...given,
  };
  campaign.scenes.push(scene);
  // Also takes effect after the last scene was deleted, when nothing is on show.
  campaign.scene ??= scene;
  return scene;
}

/** Players see no map but the one on show: the others may wait for them with surprises. */
const tellOfScene = (world: World, campaign: Campaign, scene: KeptScene) =>
  tellAll(world, campaign, "campfire:scene", (member) => {
    const isKnown = runs(campaign, member) || scene === campaign.scene;
    // False for a player who shouldn't know the scene; spreading it adds nothing, so they get only
    // the list of names.
    const map = isKnown && { scene: sceneFor(campaign, scene, member) };
    return { op: "upsert", ...map, scenes: scenesIn(campaign) };
  });

const moveTo = (world: World, campaign: Campaign, scene: KeptScene) =>
  tellAll(world, campaign, "campfire:scene", (member) => ({
    op: "activate",
    scene: sceneFor(campaign, scene, member),
    tokens: tokensFor(campaign, scene, member),
    scenes: scenesIn(campaign),
  }));

export function createScene(world: World, me: Person, campaign: Campaign, given: NewScene): Scene {
  checkRuns(campaign, me);
  checkFile(world, me, given.backgroundFileId);
  const scene = addScene(world, campaign, given);
  // A scene that addScene has just put on show needs its tokens sent along, which only moveTo
  // does.
  (scene === campaign.scene ? moveTo : tellOfScene)(world, campaign, scene);
  return sceneFor(campaign, scene, me);
}

/**
 * randomUUID writes small letters, so an id in capitals still finds its scene.
 */
export const sceneById = (world: World, me: Person, id: string): [Campaign, KeptScene] =>
  findOwn(world, me, NOT_THERE, ({ scenes }) =>
    scenes.find((each) => each.id === id.toLowerCase()),
  );

export function activateScene(world: World, me: Person, campaign: Campaign, id: string): void {
  checkRuns(campaign, me);
  const scene = campaign.scenes.find((each) => each.id === id.toLowerCase());
  if (!scene) throw notFound(NOT_THERE);
  // Has to come before moveTo: sees gives players no tokens of a scene that isn't campaign.scene.
  campaign.scene = scene;
  moveTo(world, campaign, scene);
  playFor(world, campaign, scene);
}

export function changeScene(world: World, me: Person, id: string, changes: NewScene): Scene {
  const [campaign, scene] = sceneById(world, me, id);
  checkFile(world, me, changes.backgroundFileId);
  // Changes the kept object itself, so that campaign.scene and the list go on pointing at it.
  Object.assign(scene, changes, { updatedAt: world.clock.stamp() });
  tellOfScene(world, campaign, scene);
  // The fog decides which tokens players see, and the news above carries no tokens.
  if (changes.fog) tellOfFog(world, campaign, scene);
  return sceneFor(campaign, scene, me);
}

/** With its tokens, and the fight that they are in. The players go on to the first that is left. */
export function deleteScene(world: World, me: Person, id: string): void {
  const [campaign, scene] = sceneById(world, me, id);
  campaign.scenes = campaign.scenes.filter((each) => each !== scene);
  // Reads the list after the scene has left it; null when none remain.
  if (campaign.scene === scene) campaign.scene = campaign.scenes[0] ?? null;
  // One fighter with a token on this scene is enough to end the whole fight.
  if (campaign.fight?.entries.some(({ tokenId }) => scene.tokens.has(tokenId)))
    campaign.fight = null;
  tellAll(world, campaign, "campfire:scene", () => ({
    op: "delete",
    sceneId: scene.id,
    scenes: scenesIn(campaign),
  }));
}

type Area = Pick<FogShape, "kind" | "points">;

/** The first two go with a shape. */
export interface FogStep {
  op: "reveal" | "hide" | "reset" | "revealAll";
  shape?: Area | undefined;
}

/**
 * Reaches far past a new scene's 1400 by 980, so it needn't know the size of the map.
 */
const EVERYWHERE: Area = {
  kind: "rect",
  points: [
    [-1e5, -1e5],
    [1e5, 1e5],
  ],
};

/**
 * A rect is two opposite corners, anything else needs at least three points, and no shape at all
 * fails as well.
 */
const isArea = (shape: Area | undefined): shape is Area =>
  shape?.kind === "rect" ? shape.points.length === 2 : (shape?.points.length ?? 0) > 2;

const drawn = (mode: FogShape["mode"], { kind, points }: Area): FogShape => ({
  id: randomUUID(),
  kind,
  points,
  mode,
});

function foggedBy({ fog }: KeptScene, { op, shape }: FogStep): KeptScene["fog"] {
  // An empty list means opposite things here: with fog on everything is hidden, with fog off
  // everything is in sight.
  if (op === "reset" || op === "revealAll") return { enabled: op === "reset", revealed: [] };
  if (!isArea(shape)) throw invalid("Draw an area first.");
  // Added at the end, because the last shape over a point decides in isFogged.
  if (fog.enabled) return { enabled: true, revealed: [...fog.revealed, drawn(op, shape)] };
  // Hiding a part of a scene without fog leaves the rest of it in sight.
  const before = op === "hide" ? [drawn("reveal", EVERYWHERE)] : [];
  // Hiding gives two shapes, everywhere revealed and then the hidden area. Revealing gives one,
  // and the rest of the scene goes dark.
  return { enabled: true, revealed: [...before, drawn(op, shape)] };
}

/** Also of the tokens that come out of it or go into it. */
function tellOfFog(world: World, campaign: Campaign, scene: KeptScene): void {
  // Players have no other scene in front of them, so fog can be prepared there without any news.
  if (campaign.scene !== scene) return;
  tellAll(world, campaign, "campfire:fog", (member) => ({
    sceneId: scene.id,
    fog: scene.fog,
    built: sceneFor(campaign, scene, member).built,
    tokens: tokensFor(campaign, scene, member),
  }));
}

export function drawFog(world: World, me: Person, scene: Pick<Scene, "id">, step: FogStep): void {
  const [campaign, kept] = sceneById(world, me, scene.id);
  kept.fog = foggedBy(kept, step);
  tellOfFog(world, campaign, kept);
}
