import type { Checkers } from "./checker";

export const peopleCheckers: Checkers = {
  "friends:changed": () => ({ type: "friends:changed" }),
  "account:changed": () => ({ type: "account:changed" }),
  "social:changed": () => ({ type: "social:changed" }),
};
