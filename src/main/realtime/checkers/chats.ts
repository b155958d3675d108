import type { Checkers } from "./checker";

export const chatCheckers: Checkers = {
  "conversations:changed": () => ({ type: "conversations:changed" }),
};
