import type { Route } from "../http/route";

/** What messages can carry: GIFs, polls, games, link previews. */
export const chat: Route[] = [];
