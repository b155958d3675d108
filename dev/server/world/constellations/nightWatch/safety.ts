// What a constellation asks of its members before they may write.
import type { Person } from "../../people";
import type { World } from "../../world";
import type { Constellation } from "../constellation";
import type { Hold } from "./held";
import type { Written } from "./screening";

export const screenMentions = (_: World, __: Constellation, ___: Written): Hold | null => null;

/** What they have still to show of themselves, if anything. */
export const whyUnverified = (_: World, __: Constellation, ___: Person): string | null => null;
