import type { Checkers } from "./checker";

export const noticeCheckers: Checkers = {};
