import { shallow } from "zustand/shallow";
import type { KeptMap } from "../../../../../../bridge/records/tabletop/Scene";
import { existing, mapPieces, type PieceRef } from "../../../../basics/map/pieces";
import type { BuiltPiece } from "../../../../rules/builtMap";
import { changeMap } from "../../openScene";
import type { Gesture, MapPointer } from "./gesture";
import type { Workplace } from "./workplace";

interface Held<Step extends object> {
  refs: readonly PieceRef[];
  pressed: MapPointer;
  /** In pixels of the window. What moves less is a press. */
  leastDrag: number;
  /** From how the pieces were when they were pressed, so that no step adds to the last one. */
  stepTo: (pointer: MapPointer) => Step;
  take: (piece: BuiltPiece, step: Step) => BuiltPiece;
}

/** Pieces in the hand. The map changes in one step, once they are let go. */
export function hold<Step extends object>(
  { open, panZoom, underway }: Workplace,
  { refs, pressed, leastDrag, stepTo, take }: Held<Step>,
): Gesture {
  let last: Step | null = null;
  const changeBy = (step: Step) => (built: KeptMap) =>
    mapPieces(built, refs, (piece) => take(piece, step));
  return {
    move(pointer) {
      const [[x, y], [fromX, fromY]] = [pointer.place, pressed.place];
      const gone = Math.hypot(x - fromX, y - fromY);
      if (!last && (gone === 0 || gone < panZoom.toMap(leastDrag))) return;
      const step = stepTo(pointer);
      // On the grid most moves lead to where the pieces are already.
      if (!shallow(step, last)) underway.show({ change: changeBy(step) });
      last = step;
    },
    end(pointer) {
      // Keys may have removed them meanwhile.
      if (!last || existing(open.getState().draft.built, refs).length === 0) return;
      changeMap(open, changeBy(pointer ? stepTo(pointer) : last));
    },
  };
}
