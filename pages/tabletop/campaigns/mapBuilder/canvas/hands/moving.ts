/*
 * Drags pieces by one shared offset, measured from the press and handed to hold, which shows it
 * meanwhile and stores it at the end.
 */
import { moveDelta, type PieceRef, translate } from "../../../../basics/map/pieces";
import { LEAST_DRAG } from "../../../../basics/map/unsteady";
import type { Gesture, MapPointer } from "./gesture";
import { hold } from "./holding";
import type { Workplace } from "./workplace";

export function movePieces(
  workplace: Workplace,
  pressed: MapPointer,
  refs: readonly PieceRef[],
): Gesture {
  const { built, grid } = workplace.open.getState().draft;
  const [fromX, fromY] = pressed.place;
  // Notes go off the grid only among themselves; one held together with a wall moves by the
  // snapped offset.
  const areNotes = refs.every(({ kind }) => kind === "notes");
  return hold(workplace, {
    refs,
    pressed,
    leastDrag: LEAST_DRAG,
    stepTo: ({ place: [x, y], isFree }) =>
      moveDelta(built, refs, x - fromX, y - fromY, grid, isFree || areNotes),
    take: (piece, by) => translate(piece, ...by),
  });
}
