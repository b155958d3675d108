import type { MouseEvent } from "react";
import type { Point } from "../layers/placement";

/** Of a row's context menu: at the pointer, or under the row when the menu key asked for it. */
export function menuPlace(event: MouseEvent, inset = 40): Point {
  const { button, clientX: x, clientY: y, currentTarget } = event;
  if (button >= 0 && (x !== 0 || y !== 0)) return { x, y };
  const { left, bottom } = currentTarget.getBoundingClientRect();
  return { x: left + inset, y: bottom };
}
