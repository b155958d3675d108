// What a game master has drawn on a map, and what players see of it.
import type { MapPoint } from "./map";

interface Piece {
  id: string;
  /** Of the layer that it lies on; absent for the base map. */
  layer?: string;
  hidden?: true;
}

export interface Floor extends Piece {
  points: MapPoint[];
  material: string;
}

export interface Wall extends Piece {
  /** Two or more, in a line. */
  points: MapPoint[];
  door?: { state: "closed" | "open" | "locked" };
}

export interface MapObject extends Piece {
  kind: string;
  x: number;
  y: number;
  /** In pixels of the map. */
  w: number;
  h: number;
  /** In degrees, clockwise. */
  rotation: number;
}

export interface MapNote extends Piece {
  x: number;
  y: number;
  text: string;
}

export interface Terrain extends Piece {
  kind: "difficult" | "water";
  points: MapPoint[];
}

export interface MapLayer {
  id: string;
  name: string;
  hidden?: true;
}

/** How many layers a map has, and how long their names may be. */
export const CAMPFIRE_LIMITS = { mapLayers: 20, mapLayerName: 40 } as const;

/** The later of a list lies over the earlier. */
export interface BuiltMap {
  floors: Floor[];
  walls: Wall[];
  objects: MapObject[];
  notes: MapNote[];
  terrain?: Terrain[];
  layers?: MapLayer[];
}

export const PIECE_KINDS = ["floors", "walls", "objects", "notes", "terrain"] as const;
export type PieceKind = (typeof PIECE_KINDS)[number];
export type PieceOf<Kind extends PieceKind> = NonNullable<BuiltMap[Kind]>[number];
export type BuiltPiece = PieceOf<PieceKind>;

export const pieceHidden = (
  { hidden, layer }: Pick<Piece, "hidden" | "layer">,
  layers: readonly MapLayer[] = [],
): boolean =>
  hidden === true ||
  (layer !== undefined && layers.some((each) => each.id === layer && each.hidden === true));

/** Without what is hidden, and without any word of it: notes are for game masters alone. */
export function shownToPlayers(built: BuiltMap): BuiltMap {
  const shown = <Each extends Piece>(pieces: readonly Each[]) =>
    pieces
      .filter((piece) => !pieceHidden(piece, built.layers))
      .map(({ hidden: _hidden, layer: _layer, ...piece }) => piece as Each);
  const { terrain } = built;
  return {
    floors: shown(built.floors),
    walls: shown(built.walls),
    objects: shown(built.objects),
    notes: [],
    ...(terrain?.length ? { terrain: shown(terrain) } : {}),
  };
}
