// A hand is never quite still. In pixels of the window.

/** What moves less is a press. */
export const LEAST_DRAG = 3;

/** So near to the last press, it is the second half of a double click. */
export const SAME_PLACE = 4;
