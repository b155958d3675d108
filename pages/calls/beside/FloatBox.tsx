import { type PointerEvent, type ReactNode, useEffect, useRef } from "react";
import type { Point } from "../../foundation/layers/placement";
import styles from "./CallFloat.module.css";
import { moveFloat, storeFloatPos, useFloatPlace } from "./floatPlace";

/** A hand is never quite still: less than this is a press. */
const DRAG_MIN = 5;
/** From the window's edges, until it is dragged. */
const INSET = 24;
/** What people write with lies at the lower edge of a chat. */
const COMPOSER_HEIGHT = 72;

interface Drag {
  pointerId: number;
  from: Point;
  /** Where in the box it was taken hold of. */
  grip: Point;
  moved: boolean;
}

interface Props {
  label: string;
  overChat: boolean;
  onPress: () => void;
  children: ReactNode;
}

/** Lies over the window, and can be dragged. What is in it is not drawn again meanwhile. */
export function FloatBox({ label, overChat, onPress, children }: Props) {
  const box = useRef<HTMLElement>(null);
  const drag = useRef<Drag>(null);
  const at = useFloatPlace((place) => place.at);
  const place = at
    ? { left: at.x, top: at.y }
    : { right: INSET, bottom: INSET + (overChat ? COMPOSER_HEIGHT : 0) };

  useEffect(() => {
    function pullBack() {
      const { at } = useFloatPlace.getState();
      if (at && box.current) moveFloat(at, box.current.getBoundingClientRect());
    }
    window.addEventListener("resize", pullBack);
    return () => window.removeEventListener("resize", pullBack);
  }, []);

  function grab({
    button,
    target,
    currentTarget,
    pointerId,
    clientX: x,
    clientY: y,
  }: PointerEvent) {
    if (drag.current || button !== 0) return;
    if (target instanceof Element && target.closest("button")) return;
    const { left, top } = currentTarget.getBoundingClientRect();
    currentTarget.setPointerCapture(pointerId);
    drag.current = { pointerId, from: { x, y }, grip: { x: x - left, y: y - top }, moved: false };
  }

  function pull({ currentTarget, pointerId, clientX: x, clientY: y }: PointerEvent) {
    const { current } = drag;
    if (current?.pointerId !== pointerId) return;
    const { from, grip } = current;
    current.moved ||= Math.hypot(x - from.x, y - from.y) >= DRAG_MIN;
    if (!current.moved) return;
    moveFloat({ x: x - grip.x, y: y - grip.y }, currentTarget.getBoundingClientRect());
  }

  function letGo({ pointerId }: PointerEvent) {
    const { current } = drag;
    if (current?.pointerId !== pointerId) return;
    drag.current = null;
    if (current.moved) storeFloatPos();
    else onPress();
  }

  return (
    <section
      ref={box}
      className={styles.float}
      style={place}
      aria-label={label}
      title="Drag to move · click to go back to the call"
      data-pressable
      onPointerDown={grab}
      onPointerMove={pull}
      onPointerUp={letGo}
      onPointerCancel={() => {
        drag.current = null;
      }}
    >
      {children}
    </section>
  );
}
