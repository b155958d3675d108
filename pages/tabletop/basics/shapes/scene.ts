import { isRecord } from "../../../../bridge/checks";
import type {
  Fog,
  FogShape,
  KeptMap,
  MapPoint,
  Scene,
  SceneName,
} from "../../../../bridge/records/tabletop/Scene";
import {
  count,
  flag,
  id,
  listOf,
  number,
  oneOf,
  or,
  orNull,
  type Reader,
  shape,
  text,
  timeOrLongAgo,
  UNFIT,
  uuid,
  when,
  wholeListOf,
} from "../../../../bridge/shape";
import { normalizeGrid } from "../../rules/map";

export const point = when<MapPoint>(
  (value) => Array.isArray(value) && value.length === 2 && value.every(Number.isFinite),
);

/** Without one of its corners, a step would uncover something else. */
const corners: Reader<MapPoint[]> = (value) => {
  const points = wholeListOf(point)(value);
  return points !== UNFIT && points.length > 1 ? points : UNFIT;
};

export const fog = shape<Fog>({
  enabled: or(flag, false),
  revealed: listOf(
    shape<FogShape>({
      id,
      kind: oneOf("rect", "poly"),
      points: corners,
      mode: or(oneOf("reveal", "hide"), "reveal"),
    }),
  ),
});

const NO_FOG: Fog = { enabled: false, revealed: [] };

/** Nothing in it is read here: `readMap` does, for drawing. */
export const builtMap = when<KeptMap>(isRecord);

const pixels = when<number>((value) => Number.isFinite(value) && Number(value) > 0);

export const scene = shape<Scene>({
  id: uuid,
  campaignId: or(id, ""),
  name: or(text, ""),
  position: count,
  widthPx: pixels,
  heightPx: pixels,
  grid: normalizeGrid,
  backgroundFileId: orNull(uuid),
  theme: or(text, ""),
  built: or(builtMap, {}),
  fog: or(fog, NO_FOG),
  musicTrackId: orNull(id),
  updatedAt: timeOrLongAgo,
});

export const sceneName = shape<SceneName>({
  id: uuid,
  name: or(text, ""),
  active: or(flag, false),
});

export const place = { sceneId: id, x: number, y: number };
