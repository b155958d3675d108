// As much of a scene as its game master edits, and within which limits.
import type { Scene } from "../../../../bridge/records/tabletop/Scene";

export const SCENE_NAME_MAX = 60;
export const NOTE_TEXT_MAX = 1000;
/** Of a map's width and height, in pixels. */
export const MAP_SIDE_MIN = 100;
export const MAP_SIDE_MAX = 20_000;

export type SceneDraft = Pick<
  Scene,
  "name" | "grid" | "theme" | "widthPx" | "heightPx" | "backgroundFileId" | "musicTrackId" | "built"
>;

export function draftOf(scene: Scene): SceneDraft {
  const { name, grid, theme, widthPx, heightPx, backgroundFileId, musicTrackId, built } = scene;
  return { name, grid, theme, widthPx, heightPx, backgroundFileId, musicTrackId, built };
}
