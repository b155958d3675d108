// What a press on the map does, and which drag begins there.
import { hasRef, mapPieces, sameRef } from "../../../../basics/map/pieces";
import { round } from "../../../../rules/arithmetic";
import { changeMap, select, selected } from "../../openScene";
import { addPiece } from "./adding";
import { setCorner } from "./corners";
import { draw } from "./drawing";
import type { Gesture, Press } from "./gesture";
import { movePieces } from "./moving";
import { pan } from "./panning";
import { pickInBox } from "./picking";
import { resize } from "./resizing";
import type { Workplace } from "./workplace";

function paint({ open, desk }: Workplace, { piece }: Press): void {
  const { material } = desk.getState();
  // A press on anything but a floor adds no step to the past.
  if (piece?.kind !== "floors") return;
  changeMap(open, (built) => mapPieces(built, [piece], (floor) => ({ ...floor, material })));
}

function erase({ open }: Workplace, { piece, isSecondHalf }: Press): void {
  // Null takes the piece out. Without the check for the second half, a double click on a note that
  // lies on a floor would erase both.
  if (piece && !isSecondHalf) changeMap(open, (built) => mapPieces(built, [piece], () => null));
}

function pinNote({ open }: Workplace, { place: [x, y], isSecondHalf }: Press): void {
  // A double click would otherwise pin two notes on top of each other.
  if (isSecondHalf) return;
  select(open, [addPiece(open, "notes", { x: round(x), y: round(y), text: "Note" })]);
}

function pick(workplace: Workplace, press: Press): Gesture | null {
  const { open } = workplace;
  const { piece, handle, hasShift, adds } = press;
  const { selection } = open.getState();
  // Comes before the piece, since a handle may lie over another piece than the one it belongs to.
  // With several selected, the press does nothing at all.
  if (handle) {
    const [only, ...others] = selected(open.getState());
    return only && others.length === 0 ? resize(workplace, press, only, handle) : null;
  }
  if (!piece) {
    // Ctrl or Meta without Shift is not enough here: the selection is cleared and the view pans.
    if (hasShift) return pickInBox(workplace, press);
    select(open, []);
    return pan(workplace, press);
  }
  const isSelected = hasRef(selection, piece);
  if (adds) {
    const others = selection.filter((ref) => !sameRef(ref, piece));
    // Toggles the piece and starts no drag. A new one goes to the end, so the first one picked
    // stays first.
    select(open, isSelected ? others : [...selection, piece]);
    return null;
  }
  // A press on a piece that is already selected keeps the others, so that they all move together.
  if (!isSelected) select(open, [piece]);
  return movePieces(workplace, press, isSelected ? selection : [piece]);
}

export function press(workplace: Workplace, pressed: Press): Gesture | null {
  const { tool } = workplace.desk.getState();
  switch (tool) {
    case "select":
      return pick(workplace, pressed);
    case "room":
      // Without Shift and without corners a drag draws a box. Shift sets the first corner, and
      // from then on each press sets one, with or without Shift, until the corners are finished or
      // dropped.
      if (!pressed.hasShift && workplace.underway.store.getState().corners.length === 0)
        return draw(workplace, pressed, tool);
      setCorner(workplace, pressed);
      return null;
    case "wall":
    case "terrain":
      return draw(workplace, pressed, tool);
    case "paint":
      paint(workplace, pressed);
      return null;
    case "erase":
      erase(workplace, pressed);
      return null;
    case "note":
      pinNote(workplace, pressed);
      return null;
  }
}
