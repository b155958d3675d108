// Changes the pieces of a built map. It is read for drawing, but changed as the server has it: whatever this
// version does not know of it stays.
import { isRecord } from "../../../../bridge/checks";
import type { KeptMap } from "../../../../bridge/records/tabletop/Scene";
import { UNFIT } from "../../../../bridge/shape";
import { round } from "../../rules/arithmetic";
import { type BuiltPiece, PIECE_KINDS, type PieceKind, type PieceOf } from "../../rules/builtMap";
import { type MapGrid, type MapPoint, snapCorner } from "../../rules/map";
import { PIECES, readMap } from "./readMap";

/** With which the ids of pieces begin. */
export const PREFIX: Record<PieceKind, string> = {
  floors: "f",
  walls: "w",
  objects: "o",
  notes: "n",
  terrain: "t",
};

export interface PieceRef {
  kind: PieceKind;
  id: string;
}

export const listOf = <Kind extends PieceKind>(map: KeptMap, kind: Kind): PieceOf<Kind>[] =>
  (readMap(map)[kind] ?? []) as PieceOf<Kind>[];

export const sameRef = (one: PieceRef, other: PieceRef): boolean =>
  one.kind === other.kind && one.id === other.id;

export const hasRef = (refs: readonly PieceRef[], ref: PieceRef): boolean =>
  refs.some((each) => sameRef(each, ref));

export const findPiece = <Kind extends PieceKind>(
  map: KeptMap,
  { kind, id }: { kind: Kind; id: string },
): PieceOf<Kind> | undefined => listOf(map, kind).find((piece) => piece.id === id);

/** Those whose pieces are still there. */
export function existing(map: KeptMap, refs: readonly PieceRef[]): PieceRef[] {
  const ids = new Map(
    PIECE_KINDS.map((kind) => [kind, new Set(listOf(map, kind).map(({ id }) => id))]),
  );
  return refs.filter(({ kind, id }) => ids.get(kind)?.has(id));
}

type Without<Fields, Name extends PropertyKey> = Fields extends unknown
  ? Omit<Fields, Name>
  : never;

/** A flag such as `hidden` is cleared by leaving it out. */
export const omit = <Fields extends object, Name extends keyof Fields>(
  record: Fields,
  ...names: Name[]
) =>
  Object.fromEntries(
    Object.entries(record).filter(([name]) => !names.includes(name as Name)),
  ) as Without<Fields, Name>;

/** A piece as the server has it. */
export type KeptPiece = Readonly<Record<string, unknown>>;

/** With those that can't be drawn. */
export function keptPieces(map: KeptMap, kind: PieceKind): unknown[] {
  const kept = map[kind];
  return Array.isArray(kept) ? kept : [];
}

type Change = (piece: BuiltPiece, kind: PieceKind) => BuiltPiece | null;

/** A door that opens keeps what else is known of it. */
const overOld = (old: unknown, changed: unknown) =>
  isRecord(old) && isRecord(changed) ? { ...old, ...changed } : changed;

/** Writes into it no more than `change` has changed. Null when it is to go. */
export function changePiece(kept: KeptPiece, kind: PieceKind, change: Change): KeptPiece | null {
  const piece = PIECES[kind](kept);
  if (piece === UNFIT) return kept;
  const changed = change(piece, kind);
  if (!changed) return null;
  const next = { ...kept };
  const before: KeptPiece = { ...piece };
  const after: KeptPiece = { ...changed };
  for (const name of Object.keys({ ...before, ...after })) {
    if (after[name] === undefined) delete next[name];
    else if (after[name] !== before[name]) next[name] = overOld(kept[name], after[name]);
  }
  return next;
}

/** Changes the named pieces, and removes those for which `change` gives null. */
export function mapPieces(map: KeptMap, refs: readonly PieceRef[], change: Change): KeptMap {
  const next = { ...map };
  for (const kind of PIECE_KINDS) {
    const ids = new Set<unknown>(refs.filter((ref) => ref.kind === kind).map(({ id }) => id));
    if (ids.size === 0) continue;
    next[kind] = keptPieces(map, kind).flatMap((kept) =>
      isRecord(kept) && ids.has(kept.id) ? (changePiece(kept, kind, change) ?? []) : [kept],
    );
  }
  return next;
}

/** By whole pixels. */
export function translate(piece: BuiltPiece, dx: number, dy: number): BuiltPiece {
  const move = ([x, y]: MapPoint): MapPoint => [round(x + dx), round(y + dy)];
  if ("points" in piece) return { ...piece, points: piece.points.map(move) };
  const [x, y] = move([piece.x, piece.y]);
  return { ...piece, x, y };
}

/** What comes to lie on the grid when a piece is moved. */
export function anchorOf(piece: BuiltPiece): MapPoint {
  if (!("points" in piece)) return [piece.x, piece.y];
  return piece.points[0] ?? [0, 0];
}

/** For all of them the same, so that they keep their places to one another. The first lands on the grid. */
export function moveDelta(
  map: KeptMap,
  refs: readonly PieceRef[],
  dx: number,
  dy: number,
  grid: MapGrid,
  free: boolean,
): MapPoint {
  const [lead] = existing(map, refs);
  const piece = lead && findPiece(map, lead);
  if (!piece || free) return [round(dx), round(dy)];
  const [x, y] = anchorOf(piece);
  const [toX, toY] = snapCorner(x + dx, y + dy, grid);
  return [toX - x, toY - y];
}

type Names = {
  [Kind in PieceKind]: (piece: PieceOf<Kind>, labelOf: (id: string) => string) => string;
};

const NAMES: Names = {
  floors: ({ material }, labelOf) => `${labelOf(material || "stone")} room`,
  walls: ({ door }) => (door ? "Door" : "Wall"),
  objects: ({ kind }, labelOf) => (kind ? labelOf(kind) : "Object"),
  notes: () => "Note",
  terrain: ({ kind }) => (kind === "water" ? "Water" : "Difficult terrain"),
};

/** For lists. `labelOf` knows the words for materials and kinds of objects. */
export const describe = <Kind extends PieceKind>(
  piece: PieceOf<Kind>,
  kind: Kind,
  labelOf: (id: string) => string,
): string => NAMES[kind](piece, labelOf);
