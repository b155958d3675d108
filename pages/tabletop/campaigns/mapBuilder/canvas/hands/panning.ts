/*
 * Moves the view by the pointer's steps in the window, as places on the map shift with it.
 */
import type { Gesture, MapPointer } from "./gesture";
import type { Workplace } from "./workplace";

export function pan({ panZoom }: Workplace, { at }: MapPointer): Gesture {
  let last = at;
  return {
    cursor: "grabbing",
    move(pointer) {
      panZoom.panBy(pointer.at.x - last.x, pointer.at.y - last.y);
      last = pointer.at;
    },
  };
}
