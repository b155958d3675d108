import type { Checkers } from "./checker";

export const tabletopCheckers: Checkers = {};
