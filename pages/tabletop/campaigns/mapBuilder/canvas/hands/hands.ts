// Pointers on the map of the builder: one press, drag and release after the other, or two fingers.
import type { MouseEvent, PointerEvent } from "react";
import { flushSync } from "react-dom";
import { isInField } from "../../../../../foundation/layers/stack";
import { pieceAt } from "../../../../basics/map/marks";
import { HANDLES } from "../../../../basics/map/pieceBoxes";
import { createPinch } from "../../../../basics/map/pinch";
import { DOUBLE_CLICK_MS, SAME_PLACE } from "../../../../basics/map/unsteady";
import { snapCorner } from "../../../../rules/map";
import { finishCorners } from "./corners";
import type { Gesture, MapPointer, Press } from "./gesture";
import { pan } from "./panning";
import { press } from "./presses";
import type { Workplace } from "./workplace";

const MIDDLE = 1;

function handleAt(target: EventTarget): Press["handle"] {
  const drawn = target instanceof Element ? target.closest<SVGElement>("[data-handle]") : null;
  return HANDLES.find((handle) => handle === drawn?.dataset.handle) ?? null;
}

/** A number that somebody has typed counts once it is left. It may change the map's size, and so the view. */
function leaveField(): void {
  const { activeElement } = document;
  if (isInField() && activeElement instanceof HTMLElement) flushSync(() => activeElement.blur());
}

/** For the element that holds the map, and nothing else. */
export function createHands(workplace: Workplace) {
  const { open, desk, panZoom, underway } = workplace;
  const pinch = createPinch();
  let gesture: Gesture | null = null;
  let lastPress = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY };

  function read({ clientX, clientY, altKey, shiftKey }: PointerEvent): MapPointer {
    const at = { x: clientX, y: clientY };
    const { x, y } = panZoom.toWorld(at);
    const isFree = altKey || shiftKey;
    const snapped = snapCorner(x, y, open.getState().draft.grid, isFree);
    return { at, place: [x, y], snapped, isFree };
  }

  function isSecondHalf({ clientX: x, clientY: y, timeStamp: time }: PointerEvent): boolean {
    const last = lastPress;
    lastPress = { x, y, time };
    return time - last.time < DOUBLE_CLICK_MS && Math.hypot(x - last.x, y - last.y) <= SAME_PLACE;
  }

  function begin(event: PointerEvent): Gesture | null {
    const { button, target, shiftKey, ctrlKey, metaKey } = event;
    const pointer = read(event);
    if (button === MIDDLE || desk.getState().preview) return pan(workplace, pointer);
    if (button !== 0) return null;
    return press(workplace, {
      ...pointer,
      piece: pieceAt(target),
      handle: handleAt(target),
      hasShift: shiftKey,
      adds: shiftKey || ctrlKey || metaKey,
      isSecondHalf: isSecondHalf(event),
    });
  }

  /** Without a pointer where nobody knows where it was let go. */
  function letGo(event: PointerEvent<HTMLElement>, pointer: MapPointer | null): void {
    // The place of one of two fingers is no place for what the first one had begun.
    const isPlace = !pinch.active;
    pinch.up(event);
    if (!gesture) return;
    gesture.end?.(isPlace ? pointer : null);
    gesture = null;
    underway.endStroke();
    event.currentTarget.style.cursor = "";
  }

  return {
    onPointerDown(event: PointerEvent<HTMLElement>) {
      const { currentTarget, pointerId } = event;
      leaveField();
      pinch.down(event);
      currentTarget.setPointerCapture(pointerId);
      if (pinch.active) return;
      const { cursor } = getComputedStyle(event.target as Element);
      gesture = begin(event);
      if (gesture) currentTarget.style.cursor = gesture.cursor ?? cursor;
    },
    onPointerMove(event: PointerEvent<HTMLElement>) {
      if (gesture && event.buttons === 0 && event.pointerType !== "touch")
        return letGo(event, read(event));
      const step = pinch.move(event);
      if (step) {
        panZoom.panBy(step.dx, step.dy);
        panZoom.zoomAt(step.factor, step.c);
      }
      if (pinch.active) return;
      const pointer = read(event);
      if (underway.store.getState().corners.length > 0) underway.show({ next: pointer });
      gesture?.move(pointer);
    },
    onPointerUp: (event: PointerEvent<HTMLElement>) => letGo(event, read(event)),
    onPointerCancel: (event: PointerEvent<HTMLElement>) => letGo(event, null),
    onLostPointerCapture(event: PointerEvent<HTMLElement>) {
      // A finger is first captured by what it has pressed, and then by this.
      if (event.target === event.currentTarget) letGo(event, null);
    },
    onDoubleClick() {
      if (!desk.getState().preview) finishCorners(workplace);
    },
    onContextMenu: (event: MouseEvent) => event.preventDefault(),
  };
}
