/** Push-to-talk. */
export const ptt = {};
