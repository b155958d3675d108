/** Detection of the game being played. */
export const games = {};
