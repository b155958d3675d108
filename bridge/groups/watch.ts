/** Watching videos together in a call. */
export const watch = {};
