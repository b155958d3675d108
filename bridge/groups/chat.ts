/** What messages can carry: GIFs, polls, games, link previews. */
export const chat = {};
