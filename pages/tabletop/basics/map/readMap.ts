import { isRecord } from "../../../../bridge/checks";
import type { KeptMap } from "../../../../bridge/records/tabletop/Scene";
import {
  amount,
  firstOf,
  id,
  ifList,
  listOf,
  number,
  oneOf,
  optional,
  or,
  orNull,
  type Reader,
  shape,
  text,
  UNFIT,
} from "../../../../bridge/shape";
import {
  type BuiltMap,
  CAMPFIRE_LIMITS,
  type Floor,
  type MapLayer,
  type MapNote,
  type MapObject,
  type PieceKind,
  type PieceOf,
  type Terrain,
  type Wall,
} from "../../rules/builtMap";
import type { MapPoint } from "../../rules/map";
import { point } from "../shapes/scene";

const hidden = optional(oneOf(true));
const piece = { id, layer: optional(id), hidden };
const place = { x: or(number, 0), y: or(number, 0) };

const pointsFrom =
  (least: number): Reader<MapPoint[]> =>
  (value) => {
    const points = listOf(point)(value);
    return points.length < least ? UNFIT : points;
  };

/** A piece that nobody has changed stays the same, so that it isn't drawn again. */
function remembered<Piece>(read: Reader<Piece>): Reader<Piece> {
  const known = new WeakMap<object, Piece | typeof UNFIT>();
  return (value) => {
    if (!isRecord(value)) return UNFIT;
    const piece = known.get(value) ?? read(value);
    known.set(value, piece);
    return piece;
  };
}

const floor = shape<Floor>({ ...piece, points: pointsFrom(3), material: or(text, "") });
const wall = shape<Wall>({
  ...piece,
  points: pointsFrom(2),
  door: optional(shape({ state: or(oneOf("closed", "open", "locked"), "closed") })),
});
const mapObject = shape<MapObject>({
  ...piece,
  kind: or(text, ""),
  ...place,
  w: or(amount, 1),
  h: or(amount, 1),
  rotation: or(number, 0),
});
const note = shape<MapNote>({ ...piece, ...place, text: or(text, "") });
const terrain = shape<Terrain>({
  ...piece,
  kind: or(oneOf("difficult", "water"), "difficult"),
  points: pointsFrom(3),
});

/** Each reads one piece of its kind. */
export const PIECES: { [Kind in PieceKind]: Reader<PieceOf<Kind>> } = {
  floors: remembered(floor),
  walls: remembered(wall),
  objects: remembered(mapObject),
  notes: remembered(note),
  terrain: remembered(terrain),
};

const layer = shape<MapLayer>({ id, name: or(text, ""), hidden });

const builtMap = shape<BuiltMap>({
  floors: listOf(PIECES.floors),
  walls: listOf(PIECES.walls),
  objects: listOf(PIECES.objects),
  notes: listOf(PIECES.notes),
  terrain: optional(ifList(listOf(PIECES.terrain))),
  layers: optional(ifList(firstOf(CAMPFIRE_LIMITS.mapLayers, layer))),
});

const NOTHING: BuiltMap = { floors: [], walls: [], objects: [], notes: [] };

const read = new WeakMap<KeptMap, BuiltMap>();

/** For drawing: without what could not be drawn. The same for the same map. */
export function readMap(kept: KeptMap): BuiltMap {
  const known = read.get(kept) ?? orNull(builtMap)(kept) ?? NOTHING;
  read.set(kept, known);
  return known;
}
