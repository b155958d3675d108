import type { Route } from "../../http/route";

/** The emoji and stickers of a constellation. */
export const emoji: Route[] = [];
