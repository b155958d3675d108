import { expect, test } from "vitest";
import { coverInitials, gameInitials, gameKey } from "./gameNames";

test.each([
  ["  Star®  FARM\t2 ", "star farm 2"],
  ["Moss™ & Ｍｏｒｔａｒ©", "mosstm & mortar"],
  [`${"a".repeat(119)} b`, `${"a".repeat(119)} `],
])("the key of %j", (name, key) => {
  expect(gameKey(name)).toBe(key);
});

test.each([
  ["Half-Life: Alyx", "HA", "HA"],
  ["Minecraft", "M", "MIN"],
  ["the long way home", "TL", "TLW"],
  ["2:Ends", "2", "2E"],
  ["🎲🎲 dice", "D", "🎲D"],
  [" : ", "?", "?"],
])("%j is %j on a cover and %j on a badge", (name, cover, badge) => {
  expect([coverInitials(name), gameInitials(name)]).toEqual([cover, badge]);
});
