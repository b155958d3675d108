// Many who join at once.
import type { Person } from "../../people";
import type { World } from "../../world";
import type { Constellation } from "../constellation";
import type { Hold } from "./held";
import type { Written } from "./screening";

/** Somebody has come in by themselves. */
export const countJoiner = (_: World, __: Constellation, ___: Person): void => {};

/** Whether a moderator has to look at what they write first. */
export const isHeldSinceRaid = (_: World, __: Constellation, ___: Person): boolean => false;

export const screenRaiders = (_: World, __: Constellation, ___: Written): Hold | null => null;
