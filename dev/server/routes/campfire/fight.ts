import type { Route } from "../../http/route";

/** Fights: their turns, attacks, and the damage that waits. */
export const fightRoutes: Route[] = [];
