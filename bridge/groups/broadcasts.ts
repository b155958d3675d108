/** Going live to friends. */
export const broadcasts = {};
