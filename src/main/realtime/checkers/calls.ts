import type { Checkers } from "./checker";

export const callCheckers: Checkers = {};
