/** Calls and screen sharing. */
export const calls = {};
