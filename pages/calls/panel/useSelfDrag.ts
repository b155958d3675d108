import { type MouseEvent, type PointerEvent, useRef, useState } from "react";
import { setCallPrefs, useCallPrefs } from "../../foundation/devices/callPrefs";
import { dropAt, type Margins, type Place, placeIn } from "./selfPlace";

/** A press that moves less is none. */
const CLICK_PX = 4;

const isOnButton = ({ target }: { target: EventTarget }) =>
  target instanceof Element && target.closest("button") !== null;

const store = ({ x, y }: Place) => void setCallPrefs({ pipX: x, pipY: y });

/** Where my own picture lies, and how it is dragged inside the element around it. */
export function useSelfDrag(margins: Margins) {
  const x = useCallPrefs(({ pipX }) => pipX);
  const y = useCallPrefs(({ pipY }) => pipY);
  const press = useRef<{ x: number; y: number; left: number; top: number }>(null);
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
        event.currentTarget.setPointerCapture(event.pointerId);
      },
      onPointerMove({ currentTarget, clientX, clientY }: PointerEvent<HTMLElement>) {
        const area = currentTarget.parentElement?.getBoundingClientRect();
        if (!press.current || !area) return;
        const [right, down] = [clientX - press.current.x, clientY - press.current.y];
        if (!dragged && Math.hypot(right, down) < CLICK_PX) return;
        const { width, height } = currentTarget.getBoundingClientRect();
        const [left, top] = [press.current.left + right, press.current.top + down];
        setDragged(placeIn(area, { left, top, width, height }, margins));
      },
      onPointerUp() {
        if (dragged) store(dropAt(dragged));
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
