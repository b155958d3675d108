import { type PointerEvent, useRef } from "react";
import type { Point } from "./layers/placement";

interface Hold {
  pointerId: number;
  pressed: EventTarget;
  from: Point;
  /** Where in the box it was taken hold of. */
  grip: Point;
  /** Where the box was pulled to last, if at all. */
  corner?: Point;
}

interface Drag {
  /** A hand is never quite still: what moves less than this, in pixels, is a press. */
  least: number;
  /** Both are told where the upper left corner of the box is to lie in the window. */
  onMove: (corner: Point, box: Element) => void;
  onDrop: (corner: Point, box: Element) => void;
  /** Told what of the box was pressed. */
  onPress?: (pressed: EventTarget) => void;
  onCancel?: () => void;
}

export const isOnButton = (target: EventTarget) =>
  target instanceof Element && target.closest("button") !== null;

/** What a box listens to that can be dragged, though not by the buttons in it. */
export function useDrag({ least, onMove, onDrop, onPress, onCancel }: Drag) {
  const hold = useRef<Hold>(null);

  function letGo({ pointerId }: PointerEvent): Hold | undefined {
    const { current } = hold;
    if (current?.pointerId !== pointerId) return undefined;
    hold.current = null;
    return current;
  }

  return {
    onPointerDown(event: PointerEvent) {
      const { button, target, currentTarget, pointerId, clientX: x, clientY: y } = event;
      if (hold.current || button !== 0 || isOnButton(target)) return;
      const { left, top } = currentTarget.getBoundingClientRect();
      currentTarget.setPointerCapture(pointerId);
      const grip = { x: x - left, y: y - top };
      hold.current = { pointerId, pressed: target, from: { x, y }, grip };
    },
    onPointerMove({ currentTarget, pointerId, clientX: x, clientY: y }: PointerEvent) {
      const { current } = hold;
      if (current?.pointerId !== pointerId) return;
      const { from, grip, corner } = current;
      if (!corner && Math.hypot(x - from.x, y - from.y) < least) return;
      current.corner = { x: x - grip.x, y: y - grip.y };
      onMove(current.corner, currentTarget);
    },
    onPointerUp(event: PointerEvent) {
      const held = letGo(event);
      if (held?.corner) onDrop(held.corner, event.currentTarget);
      else if (held) onPress?.(held.pressed);
    },
    onPointerCancel(event: PointerEvent) {
      if (letGo(event)) onCancel?.();
    },
  };
}
