/*
 * Checks, password by password, how many rules are met and which required one is reported missing
 * first.
 */
import { expect, test } from "vitest";
import { missingRule, strengthOf } from "./passwords";

// The Arabic digit counts neither as a number, which has to be 0 to 9, nor as a symbol. Each moon
// is two UTF-16 units, so the last password reaches 2 + 6 = 8.
test.each([
  ["", 0, "At least 8 characters"],
  ["abc", 1, "At least 8 characters"],
  ["!!!!!!!!", 2, "One number"],
  ["1234 5678", 2, "One letter"],
  ["abcdefg٣", 2, "One number"],
  ["светляк7", 3, undefined],
  ["a1🌙🌙🌙", 4, undefined],
])("'%s' meets %i rules, and misses %s", (password, strength, missing) => {
  expect([strengthOf(password), missingRule(password)]).toEqual([strength, missing]);
});
