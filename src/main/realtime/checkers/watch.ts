import type { Checkers } from "./checker";

export const watchCheckers: Checkers = {};
