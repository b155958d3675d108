// A hand is never quite still, and often clicks twice. In pixels of the window.

/** What moves less is a press. */
export const LEAST_DRAG = 3;

/** So near to the last press, it is the second half of a double click. */
export const SAME_PLACE = 4;
/** And so soon after it. */
export const DOUBLE_CLICK_MS = 500;
