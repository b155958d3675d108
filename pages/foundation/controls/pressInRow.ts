import type { MouseEvent } from "react";

/** Makes a whole row a larger target for the pointer; the keyboard has its buttons. */
export const pressInRow = (act: () => void) => ({
  onClick({ target, currentTarget }: MouseEvent): void {
    // React also brings the presses in whatever the row has opened over the page.
    const inRow = target instanceof Element && currentTarget.contains(target);
    if (inRow && !target.closest("button")) act();
  },
});
