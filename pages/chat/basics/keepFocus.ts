import type { MouseEvent } from "react";

/** For the `onMouseDown` of what is pressed in the middle of typing: the cursor stays in the box. */
export const keepFocus = (press: MouseEvent) => press.preventDefault();
