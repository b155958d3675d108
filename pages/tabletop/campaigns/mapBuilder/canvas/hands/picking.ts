/*
 * Shows a box from the press to the pointer during the drag, and extends the selection once it is
 * let go.
 */
import { piecesIn } from "../../../../basics/map/pieceBoxes";
import { hasRef } from "../../../../basics/map/pieces";
import { select } from "../../openScene";
import type { Gesture, MapPointer } from "./gesture";
import type { Workplace } from "./workplace";

/** Adds all pieces that lie wholly in a box to those that are selected. */
export function pickInBox(
  { open, desk, underway }: Workplace,
  { place: from }: MapPointer,
): Gesture {
  let to = from;
  return {
    move({ place }) {
      to = place;
      underway.show({ box: { from, to } });
    },
    end() {
      const { draft, selection } = open.getState();
      const inside = piecesIn(draft.built, from, to, desk.getState().shown.notes);
      // What was selected stays in front and isn't listed twice, so the piece picked first still
      // leads a later move.
      select(open, [...selection, ...inside.filter((ref) => !hasRef(selection, ref))]);
    },
  };
}
