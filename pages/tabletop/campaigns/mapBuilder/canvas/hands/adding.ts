/*
 * Puts a new piece into the open scene's map in one change, and returns its ref so that a caller
 * can select it.
 */
import { pieceId } from "../../../../basics/ids";
import { keptPieces, type PieceRef, PREFIX } from "../../../../basics/map/pieces";
import type { PieceKind, PieceOf } from "../../../../rules/builtMap";
import { changeMap, type OpenSceneStore } from "../../openScene";

/** On the layer that is drawn on, over all others of its kind. */
export function addPiece<Kind extends PieceKind>(
  open: OpenSceneStore,
  kind: Kind,
  piece: Omit<PieceOf<Kind>, "id" | "layer">,
): PieceRef {
  const id = pieceId(PREFIX[kind]);
  const { drawLayer } = open.getState();
  // An empty drawLayer leaves the property out altogether, instead of storing an empty name.
  const added = { id, ...piece, ...(drawLayer && { layer: drawLayer }) };
  changeMap(open, (built) => ({ ...built, [kind]: [...keptPieces(built, kind), added] }));
  return { kind, id };
}
