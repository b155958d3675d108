// What of a built map players cannot see, and how it is shown to them.
import type { KeptMap } from "../../../../../bridge/records/tabletop/Scene";
import { hideLayers } from "../../../basics/map/layers";
import { MATERIALS, OBJECTS } from "../../../basics/map/looks";
import { describe, listOf, mapPieces, omit, type PieceRef } from "../../../basics/map/pieces";
import { readMap } from "../../../basics/map/readMap";
import { PIECE_KINDS, pieceHidden } from "../../../rules/builtMap";

/** Notes are for game masters alone, hidden or not. */
const KINDS = PIECE_KINDS.filter((kind) => kind !== "notes");

const labelOf = (id: string): string =>
  (OBJECTS.find(({ kind }) => kind === id) ?? MATERIALS.find((each) => each.id === id))?.label ??
  id;

interface HiddenPiece extends PieceRef {
  name: string;
}

/** Those that are hidden themselves. What lies on a hidden layer shows with that. */
export const hiddenPieces = (map: KeptMap): HiddenPiece[] =>
  KINDS.flatMap((kind) =>
    listOf(map, kind)
      .filter(({ hidden }) => hidden)
      .map((piece) => ({ kind, id: piece.id, name: describe(piece, kind, labelOf) })),
  );

export function unseenCount(map: KeptMap): number {
  const { layers } = readMap(map);
  const pieces = KINDS.flatMap((kind) => listOf(map, kind));
  return pieces.filter((piece) => pieceHidden(piece, layers)).length;
}

export const showPieces = (map: KeptMap, refs: readonly PieceRef[]): KeptMap =>
  mapPieces(map, refs, (piece) => omit(piece, "hidden"));

export const showEverything = (map: KeptMap): KeptMap =>
  hideLayers(showPieces(map, hiddenPieces(map)), () => false);
