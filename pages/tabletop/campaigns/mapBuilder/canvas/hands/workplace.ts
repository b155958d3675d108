import type { PanZoom } from "../../../../basics/map/panZoom";
import type { DeskStore } from "../../desk";
import type { OpenSceneStore } from "../../openScene";
import type { createUnderway } from "./underway";

/** What hands work on. It ends with the scene that was open when they began. */
export interface Workplace {
  open: OpenSceneStore;
  desk: DeskStore;
  panZoom: PanZoom;
  underway: ReturnType<typeof createUnderway>;
}
