// The boxes around the pieces of a built map, by which they are picked and resized.
import type { KeptMap } from "../../../../bridge/records/tabletop/Scene";
import { round } from "../../rules/arithmetic";
import { type BuiltPiece, PIECE_KINDS } from "../../rules/builtMap";
import { boundsOf, type MapGrid, type MapPoint, snapCorner } from "../../rules/map";
import { listOf, type PieceRef } from "./pieces";

export interface PieceBox {
  x: number;
  y: number;
  w: number;
  h: number;
}

const PIN = 28;

export function boxOf(piece: BuiltPiece): PieceBox {
  if ("points" in piece) {
    const { from, to } = boundsOf(piece.points);
    return { x: from[0], y: from[1], w: to[0] - from[0], h: to[1] - from[1] };
  }
  const { x, y } = piece;
  return "w" in piece
    ? { x, y, w: piece.w, h: piece.h }
    : { x: x - PIN / 2, y: y - PIN / 2, w: PIN, h: PIN };
}

/** Those that lie wholly between two corners. */
export function piecesIn(
  map: KeptMap,
  [ax, ay]: MapPoint,
  [bx, by]: MapPoint,
  withNotes: boolean,
): PieceRef[] {
  const isInside = (piece: BuiltPiece) => {
    const { x, y, w, h } = boxOf(piece);
    const isAcross = x >= Math.min(ax, bx) && x + w <= Math.max(ax, bx);
    return isAcross && y >= Math.min(ay, by) && y + h <= Math.max(ay, by);
  };
  return PIECE_KINDS.filter((kind) => withNotes || kind !== "notes").flatMap((kind) =>
    (listOf(map, kind) as BuiltPiece[]).filter(isInside).map(({ id }) => ({ kind, id })),
  );
}

/** The corners by which a piece is dragged larger. */
export const HANDLES = ["nw", "ne", "se", "sw"] as const;
export type Handle = (typeof HANDLES)[number];

/** From the side that stays to where the other one is dragged. What has no width at all keeps none. */
function spanned(at: number, size: number, isEndFixed: boolean, to: number, least: number) {
  if (size === 0) return { at, size };
  const fixed = isEndFixed ? at + size : at;
  const next = Math.max(least, Math.abs(to - fixed));
  return { at: to < fixed ? fixed - next : fixed, size: next };
}

export function resizedBox(
  { x, y, w, h }: PieceBox,
  handle: Handle,
  point: MapPoint,
  grid: MapGrid,
  free: boolean,
  least = 10,
): PieceBox {
  const [toX, toY] = snapCorner(...point, grid, free);
  const across = spanned(x, w, handle.endsWith("w"), toX, least);
  const down = spanned(y, h, handle.startsWith("n"), toY, least);
  return { x: across.at, y: down.at, w: across.size, h: down.size };
}

/** A note has no size. */
export function resizePiece(piece: BuiltPiece, old: PieceBox, next: PieceBox): BuiltPiece {
  if ("points" in piece) {
    const [scaleX, scaleY] = [old.w ? next.w / old.w : 1, old.h ? next.h / old.h : 1];
    const points = piece.points.map(
      ([x, y]): MapPoint => [
        round(next.x + (x - old.x) * scaleX),
        round(next.y + (y - old.y) * scaleY),
      ],
    );
    return { ...piece, points };
  }
  if (!("w" in piece)) return piece;
  return { ...piece, x: next.x, y: next.y, w: Math.max(1, next.w), h: Math.max(1, next.h) };
}
