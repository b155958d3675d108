/*
 * Turns the drag of a handle into a new box for one piece, which hold shows and finally stores.
 */
import { boxOf, type Handle, resizedBox, resizePiece } from "../../../../basics/map/pieceBoxes";
import { findPiece, type PieceRef } from "../../../../basics/map/pieces";
import type { Gesture, MapPointer } from "./gesture";
import { hold } from "./holding";
import type { Workplace } from "./workplace";

/** By one of its corners. The opposite one stays. */
export function resize(
  workplace: Workplace,
  pressed: MapPointer,
  ref: PieceRef,
  handle: Handle,
): Gesture | null {
  const { built, grid } = workplace.open.getState().draft;
  const piece = findPiece(built, ref);
  if (!piece) return null;
  // Taken once at the press, so each step resizes from the same box and rounding can't add up.
  const old = boxOf(piece);
  // A least drag of 0 lets the slightest move count, though hold still ignores a pointer that
  // hasn't moved.
  return hold(workplace, {
    refs: [ref],
    pressed,
    leastDrag: 0,
    stepTo: ({ place, isFree }) => resizedBox(old, handle, place, grid, isFree),
    take: (each, box) => resizePiece(each, old, box),
  });
}
