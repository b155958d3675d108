/** Actions of the jump list and the dock menu. */
export const shortcuts = {};
