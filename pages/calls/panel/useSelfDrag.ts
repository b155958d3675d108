/*
 * Follows a pointer that drags a picture and stores the place in the call preferences once it is
 * let go. The press is kept in a ref; the first move that goes far enough turns it into state,
 * which overrides the stored place until the pointer is released or cancelled.
 */
import { type MouseEvent, type PointerEvent, useRef, useState } from "react";
import { setCallPrefs, useCallPrefs } from "../../foundation/devices/callPrefs";
import { dropAt, type Margins, type Place, placeIn } from "./selfPlace";

/** A press that moves less is none. */
const CLICK_PX = 4;

interface Press {
  x: number;
  y: number;
  left: number;
  top: number;
  /** Where the view was dragged last, be it that nothing has drawn it there yet. */
  place?: Place;
}

const isOnButton = ({ target }: { target: EventTarget }) =>
  target instanceof Element && target.closest("button") !== null;

const store = ({ x, y }: Place) => void setCallPrefs({ pipX: x, pipY: y });

/** Where my own picture lies, and how it is dragged inside the element around it. */
export function useSelfDrag(margins: Margins) {
  const x = useCallPrefs(({ pipX }) => pipX);
  const y = useCallPrefs(({ pipY }) => pipY);
  const press = useRef<Press>(null);
  const [dragged, setDragged] = useState<Place | null>(null);

  const end = () => {
    press.current = null;
    setDragged(null);
  };

  return {
    place: dragged ?? { x, y },
    dragging: dragged !== null,
    handlers: {
      onPointerDown(event: PointerEvent<HTMLElement>) {
        if (event.button !== 0 || isOnButton(event)) return;
        const { left, top } = event.currentTarget.getBoundingClientRect();
        press.current = { x: event.clientX, y: event.clientY, left, top };
        // With the pointer captured, moves still arrive here when it runs ahead of the picture.
        event.currentTarget.setPointerCapture(event.pointerId);
      },
      onPointerMove({ currentTarget, clientX, clientY }: PointerEvent<HTMLElement>) {
        const area = currentTarget.parentElement?.getBoundingClientRect();
        const { current } = press;
        if (!current || !area) return;
        const [right, down] = [clientX - current.x, clientY - current.y];
        // Once a place is set the threshold no longer counts, so a drag may return to its start.
        // Moving 3 right and 2 down is about 3.6, so it does nothing yet.
        if (!current.place && Math.hypot(right, down) < CLICK_PX) return;
        const { width, height } = currentTarget.getBoundingClientRect();
        const [left, top] = [current.left + right, current.top + down];
        current.place = placeIn(area, { left, top, width, height }, margins);
        setDragged(current.place);
      },
      onPointerUp() {
        const { place } = press.current ?? {};
        // A press that never became a drag has no place, so a plain click stores nothing.
        if (place) store(dropAt(place));
        end();
      },
      onPointerCancel: end,
      onDoubleClick(event: MouseEvent) {
        event.stopPropagation();
        if (!isOnButton(event)) store({ x: 1, y: 1 });
      },
    },
  };
}
