/** Which way the arrow keys lead along a row. */
export const ARROW_STEPS = new Map([
  ["ArrowLeft", -1],
  ["ArrowRight", 1],
]);
