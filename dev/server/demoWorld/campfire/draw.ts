// Maps as game masters draw them, by the cell.
import type {
  BuiltMap,
  Floor,
  MapObject,
  Terrain,
  Wall,
} from "../../../../pages/tabletop/rules/builtMap";
import { DEFAULT_GRID, type MapPoint } from "../../../../pages/tabletop/rules/map";

/** In pixels of the map. */
export const CELL = DEFAULT_GRID.size;

/**
 * Turns cells into whole pixels of the map. Rounding lets corners lie at fractions of a cell: were
 * a cell 70 pixels, [0.6, 1] would become [42, 70].
 */
export const inPixels = (...points: MapPoint[]): MapPoint[] =>
  points.map(([x, y]) => [Math.round(x * CELL), Math.round(y * CELL)]);

/**
 * Measured in cells but given back in pixels, so it suits floor as it stands. It must not go into
 * wall, which multiplies by the cell size itself and would scale it twice.
 */
export const room = (x: number, y: number, w: number, h: number): MapPoint[] =>
  inPixels([x, y], [x + w, y], [x + w, y + h], [x, y + h]);

type Drawn<Piece> = Omit<Piece, "id">;

/**
 * Takes pixels, unlike wall and things, so cells have to go through inPixels or room first.
 */
export const floor = (material: string, points: MapPoint[], layer?: string): Drawn<Floor> => ({
  material,
  points,
  ...(layer && { layer }),
});

/** Through these corners. A door is a wall with a state. */
export const wall = (
  points: MapPoint[],
  state?: NonNullable<Wall["door"]>["state"],
  layer?: string,
): Drawn<Wall> => ({
  points: inPixels(...points),
  ...(state && { door: { state } }),
  ...(layer && { layer }),
});

/** How many cells each takes. */
const SIZES: Record<string, [w: number, h: number]> = {
  table: [3, 1],
  pillar: [0.6, 0.6],
  chest: [1, 0.7],
  stairs: [2, 1],
  tree: [1.4, 1.4],
  bed: [1, 2],
  barrel: [0.7, 0.7],
};

export function things(kind: string, places: MapPoint[], layer?: string): Drawn<MapObject>[] {
  // A kind without an entry, such as "rock" or "campfire", takes one cell by one.
  const [w, h] = SIZES[kind] ?? [1, 1];
  return places.map(([x, y]) => ({
    kind,
    x: Math.round(x * CELL),
    y: Math.round(y * CELL),
    w: Math.round(w * CELL),
    h: Math.round(h * CELL),
    rotation: 0,
    ...(layer && { layer }),
  }));
}

interface Drawing {
  floors: Drawn<Floor>[];
  walls?: Drawn<Wall>[];
  objects?: Drawn<MapObject>[];
  notes?: [x: number, y: number, text: string][];
  terrain?: Drawn<Terrain>[];
  layers?: BuiltMap["layers"];
}

/**
 * The id is the prefix and the place in the list: f0, f1 and so on. A piece put in the middle
 * shifts the ids of those after it.
 */
const numbered = <Piece>(prefix: string, pieces: Piece[]) =>
  pieces.map((piece, at) => ({ id: prefix + at, ...piece }));

/**
 * Notes come in cells and are multiplied here without rounding, whereas floors, walls and objects
 * must be in pixels already. Without layers the result has no such key at all.
 */
export function draw({ floors, walls = [], objects = [], notes = [], ...rest }: Drawing): BuiltMap {
  return {
    floors: numbered("f", floors),
    walls: numbered("w", walls),
    objects: numbered("o", objects),
    notes: numbered(
      "n",
      notes.map(([x, y, text]) => ({ x: x * CELL, y: y * CELL, text })),
    ),
    terrain: numbered("t", rest.terrain ?? []),
    ...(rest.layers && { layers: rest.layers }),
  };
}
