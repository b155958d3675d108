import type { MouseEvent } from "react";

/** Where a menu opens that no pointer asked for, from the corner of what it is about. */
const INSET = 20;

/** Hears of a context menu that is asked for, and opens one at a point of the window. */
export const menuAt = (onMenu: (x: number, y: number) => void) => (event: MouseEvent) => {
  event.preventDefault();
  const { left, top } = event.currentTarget.getBoundingClientRect();
  onMenu(event.clientX || left + INSET, event.clientY || top + INSET);
};
