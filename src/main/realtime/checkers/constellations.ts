import type { Checkers } from "./checker";

export const constellationCheckers: Checkers = {};
