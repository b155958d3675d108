// The maps of a campaign: new ones, the one on show, and how that looks.
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import { nothing, shape, uuid } from "../../../../bridge/shape";
import { whereAsked } from "../../../foundation/answers/lateAnswers";
import { answerOf } from "../../../foundation/answers/session";
import { within } from "../../rules/arithmetic";
import type { MapTheme } from "../../rules/map";
import type { Cf } from "../cf";
import { api } from "../client";
import { IMAGE_ACCEPT, nameOfFile, pickFile, uploadFile } from "../files";
import { MAP_SIDE_MAX, MAP_SIDE_MIN } from "../map/sceneDraft";
import { scene } from "../shapes/scene";

const UNKNOWN = { width: 1400, height: 1000 };

/** Of a map, for a picture of that size. */
export const sideOf = (pixels: number): number =>
  within(MAP_SIDE_MIN, Math.round(pixels), MAP_SIDE_MAX);

const made = shape<{ id: string }>({ id: uuid });

/** Answers whether it worked. */
export async function activateScene(cf: Cf, sceneId: string): Promise<boolean> {
  const { ctl, say } = cf.getState();
  const path = `/campfire/campaigns/${ctl.campaignId}/scenes/${sceneId}/activate`;
  const answer = await ctl.change(
    "scene on show",
    {
      // The map itself comes with the event.
      show: (t) => ({ ...t, campaign: { ...t.campaign, activeSceneId: sceneId } }),
      send: () => api.post(path, nothing),
    },
    say,
  );
  return answer?.ok === true;
}

/**
 * Makes a scene of a picture and shows it to everybody. An upload may take minutes: whoever has left the
 * table by then finds the new scene in the list, and nobody's map has changed.
 */
export async function uploadScene(cf: Cf): Promise<void> {
  const file = await pickFile(IMAGE_ACCEPT);
  if (!file) return;
  const { ctl, say } = cf.getState();
  say("Uploading the map…");
  const uploaded = await answerOf(uploadFile(ctl.campaignId, "map", file), say);
  if (!uploaded?.ok) return;

  const { id, width, height } = uploaded.data;
  const scenes = `/campfire/campaigns/${ctl.campaignId}/scenes`;
  const body = {
    name: nameOfFile(file).trim() || `Scene ${cf.getState().t.scenes.length + 1}`,
    backgroundFileId: id,
    widthPx: sideOf(width ?? UNKNOWN.width),
    heightPx: sideOf(height ?? UNKNOWN.height),
  };
  const created = await answerOf(api.post(scenes, made, body), say);
  if (!created?.ok) return;
  say("Map ready.");
  // The first one is on show by itself.
  if (cf.getState().t.campaign.activeSceneId !== null) await activateScene(cf, created.data.id);
  ctl.reload();
}

/** An empty one. Players don't see it yet, unless it is the first. */
export function makeScene(cf: Cf): Promise<ApiResult<{ id: string }> | null> {
  const { ctl, t, say } = cf.getState();
  const body = { name: `Scene ${t.scenes.length + 1}`, widthPx: 1400, heightPx: 980 };
  return answerOf(api.post(`/campfire/campaigns/${ctl.campaignId}/scenes`, made, body), say);
}

/** The map builder then opens on it, unless its person has gone on. */
export async function buildScene(cf: Cf): Promise<void> {
  const [created, isHere] = await whereAsked(makeScene(cf), () => cf.getState().setup);
  if (created?.ok && isHere) cf.getState().openBuilder(created.data.id);
}

/** Of the built map on show. */
export function setTheme(cf: Cf, theme: MapTheme): void {
  const { ctl, t, say } = cf.getState();
  const id = t.scene?.id;
  if (!id) return;
  void ctl.change(
    `scene ${id}`,
    {
      show: (now) => (now.scene?.id === id ? { ...now, scene: { ...now.scene, theme } } : now),
      send: () => api.patch(`/campfire/scenes/${id}`, scene, { theme }),
    },
    say,
  );
}
