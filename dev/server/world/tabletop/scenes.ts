// The maps of a campaign, and the fog on them.
import { randomUUID } from "node:crypto";
import type { FogShape, Scene } from "../../../../bridge/records/tabletop/Scene";
import { DEFAULT_GRID, normalizeGrid } from "../../../../pages/tabletop/rules/map";
import type { Person } from "../people";
import { invalid, notFound } from "../refusal";
import type { World } from "../world";
import { type Campaign, campaigns, checkRuns, type KeptScene, tellAll } from "./campaign";
import { sceneFor, scenesIn, tokensFor } from "./sight";

export type NewScene = Partial<Omit<KeptScene, "id" | "tokens" | "onTheWay">>;

const EMPTY_MAP = { floors: [], walls: [], objects: [], notes: [] };

/** The first one is on show from the start. */
export function addScene(world: World, campaign: Campaign, given: NewScene = {}): KeptScene {
  const scene: KeptScene = {
    id: randomUUID(),
    name: `Scene ${campaign.scenes.length + 1}`,
    position: campaign.scenes.length,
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
  campaign.scene ??= scene;
  return scene;
}

export function createScene(world: World, me: Person, campaign: Campaign, given: NewScene): Scene {
  checkRuns(campaign, me);
  const scene = addScene(world, campaign, given);
  const scenes = scenesIn(campaign);
  tellAll(world, campaign, "campfire:scene", (member) =>
    campaign.scene === scene
      ? {
          op: "activate",
          scene: sceneFor(campaign, scene, member),
          tokens: [],
          scenes,
        }
      : { op: "upsert", scene: sceneFor(campaign, scene, member), scenes },
  );
  return sceneFor(campaign, scene, me);
}

export function sceneById(world: World, me: Person, id: string): [Campaign, KeptScene] {
  for (const campaign of campaigns(world).values()) {
    const scene = campaign.scenes.find((each) => each.id === id.toLowerCase());
    if (!scene) continue;
    checkRuns(campaign, me);
    return [campaign, scene];
  }
  throw notFound("That scene isn't there anymore.");
}

export function activateScene(world: World, me: Person, campaign: Campaign, id: string): void {
  checkRuns(campaign, me);
  const scene = campaign.scenes.find((each) => each.id === id.toLowerCase());
  if (!scene) throw notFound("That scene isn't there anymore.");
  campaign.scene = scene;
  const scenes = scenesIn(campaign);
  tellAll(world, campaign, "campfire:scene", (member) => ({
    op: "activate",
    scene: sceneFor(campaign, scene, member),
    tokens: tokensFor(campaign, scene, member),
    scenes,
  }));
}

export function changeScene(
  world: World,
  me: Person,
  id: string,
  { grid, ...changes }: NewScene,
): Scene {
  const [campaign, scene] = sceneById(world, me, id);
  Object.assign(scene, changes, grid && { grid: normalizeGrid(grid) });
  scene.updatedAt = world.clock.stamp();
  tellAll(world, campaign, "campfire:scene", (member) => ({
    op: "upsert",
    scene: sceneFor(campaign, scene, member),
    scenes: scenesIn(campaign),
  }));
  return sceneFor(campaign, scene, me);
}

export type FogStep =
  | { op: "reveal" | "hide"; shape: Pick<FogShape, "kind" | "points"> }
  | { op: "reset" | "revealAll" };

function foggedBy({ fog }: KeptScene, step: FogStep): KeptScene["fog"] {
  if (step.op === "reset") return { enabled: true, revealed: [] };
  if (step.op === "revealAll") return { enabled: false, revealed: [] };
  if (!("shape" in step)) throw invalid("Draw a shape first.");
  const { kind, points } = step.shape;
  // Hiding a part of a scene without fog leaves the rest of it in sight.
  const all: FogShape[] = fog.enabled
    ? fog.revealed
    : [
        {
          id: randomUUID(),
          kind: "rect",
          points: [
            [-1e5, -1e5],
            [1e5, 1e5],
          ],
          mode: "reveal",
        },
      ];
  const before = fog.enabled || step.op === "hide" ? all : [];
  return {
    enabled: true,
    revealed: [...before, { id: randomUUID(), kind, points, mode: step.op }],
  };
}

export function drawFog(world: World, me: Person, scene: Pick<Scene, "id">, step: FogStep): void {
  const [campaign, kept] = sceneById(world, me, scene.id);
  kept.fog = foggedBy(kept, step);
  if (campaign.scene !== kept) return;
  tellAll(world, campaign, "campfire:fog", (member) => ({
    sceneId: kept.id,
    fog: kept.fog,
    built: sceneFor(campaign, kept, member).built,
    tokens: tokensFor(campaign, kept, member),
  }));
}
