import type { Route } from "../../http/route";

/** The order of turns, and what whoever has the turn does with it. */
export const fightRoutes: Route[] = [];
