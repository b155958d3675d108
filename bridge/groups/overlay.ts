/** The in-game overlay. */
export const overlay = {};
