/*
 * Keeps two places apart: the stored one, and the one under the pointer during a drag, which wins
 * while it is set. Moves touch local state alone, and a drop writes the preferences.
 */
import { type MouseEvent, useState } from "react";
import { setCallPrefs, useCallPrefs } from "../../../foundation/devices/callPrefs";
import type { Point } from "../../../foundation/layers/placement";
import { isOnButton, useDrag } from "../../../foundation/useDrag";
import { dropAt, type Margins, type Place, placeIn } from "./selfPlace";

const store = ({ x, y }: Place) => void setCallPrefs({ pipX: x, pipY: y });

/** Where my own picture lies, and how it is dragged inside the element around it. */
export function useSelfDrag(margins: Margins) {
  const x = useCallPrefs(({ pipX }) => pipX);
  const y = useCallPrefs(({ pipY }) => pipY);
  const [dragged, setDragged] = useState<Place | null>(null);
  const putDown = () => setDragged(null);

  function placeAt(corner: Point, view: Element): Place {
    // Measured at each call, so a panel that changed its size during the drag still counts right.
    const area = (view.parentElement ?? view).getBoundingClientRect();
    return placeIn(area, corner, view.getBoundingClientRect(), margins);
  }

  const drag = useDrag({
    least: 4,
    onMove: (corner, view) => setDragged(placeAt(corner, view)),
    onDrop(corner, view) {
      // Worked out from the drop's own corner, as `dragged` may lag behind the last move.
      store(dropAt(placeAt(corner, view)));
      putDown();
    },
    onCancel: putDown,
  });

  return {
    place: dragged ?? { x, y },
    dragging: dragged !== null,
    handlers: {
      ...drag,
      onDoubleClick(event: MouseEvent) {
        // Otherwise the scene around it would take the double click for full screen.
        event.stopPropagation();
        if (!isOnButton(event.target)) store({ x: 1, y: 1 });
      },
    },
  };
}
