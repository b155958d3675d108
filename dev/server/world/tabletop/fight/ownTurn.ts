// What whoever has the turn does with its movement.
import type { Person } from "../../people";
import type { World } from "../../world";
import type { Campaign } from "../campaign";

/** Twice as far, in this turn. */
export function dash(_world: World, _me: Person, _campaign: Campaign): void {}

/** Puts it back to where its last move began. */
export function undoMove(_world: World, _me: Person, _campaign: Campaign): void {}
