// What a constellation keeps out by itself.
import type { Person } from "../../people";
import type { World } from "../../world";
import type { Constellation } from "../constellation";
import type { Hold } from "./held";
import type { Written } from "./screening";

export const screenWords = (_: World, __: Constellation, ___: Written): Hold | null => null;

/** Why somebody new may not write yet, if they may not. */
export const whyNotYet = (_: World, __: Constellation, ___: Person): string | null => null;
