import type { KeyboardEvent } from "react";

/** Which way the arrow keys lead along a row. */
export const ARROW_STEPS = new Map([
  ["ArrowLeft", -1],
  ["ArrowRight", 1],
]);

/** And down a list. */
export const LIST_STEPS = new Map<string, -1 | 1>([
  ["ArrowUp", -1],
  ["ArrowDown", 1],
]);

/** Alt and Shift with them move what has the focus. */
export function moveStepOf({ key, altKey, shiftKey, ctrlKey, metaKey }: KeyboardEvent) {
  return altKey && shiftKey && !ctrlKey && !metaKey ? LIST_STEPS.get(key) : undefined;
}
