/*
 * Checks the wording of a stat block: attacks without their to-hit number, the subtitle and the
 * senses.
 */
import { expect, test } from "vitest";
import { normalizeSheet } from "../../rules/normalizeSheet";
import { attackText, sensesText, subtitleOf } from "./words";

// The sign before the number may be absent. Null marks a text that doesn't begin with the attack,
// which keeps its words and loses just the dot after "ft". A dot that ends the text stays.
test.each([
  [
    "Melee or Ranged Weapon Attack: +4 to hit, reach 5 ft. or range 30/120 ft., one target.",
    "Melee or ranged weapon attack, reach 5 ft or range 30/120 ft, one target.",
  ],
  ["Ranged Spell Attack: 7 to hit, range 60 ft.", "Ranged spell attack, range 60 ft."],
  ["It jumps 10 ft. Then a Melee Weapon Attack: +4 to hit, and on.", null],
])("an action is told without what its buttons show: %s", (text, told) => {
  expect(attackText(text)).toBe(told ?? text.replace("ft.", "ft"));
});

test("who it is, in one line", () => {
  const monster = { type: "dragon", cr: 0.5, xp: 62_000, alignment: "" };
  const sheet = (given: object) => normalizeSheet({ size: "huge", alignment: "neutral", ...given });
  // The monster's empty alignment gives way to the sheet's "neutral". Without a monster the kind
  // is "creature", and empty parts leave no separator.
  expect([subtitleOf(sheet({ monster })), subtitleOf(sheet({ alignment: "" }))]).toEqual([
    "Huge dragon · neutral · Challenge 1/2 (62,000 XP)",
    "Huge creature",
  ]);
  expect(sensesText("darkvision 60 ft., Passive Perception 9")).toBe(
    "Darkvision 60 ft, passive Perception 9",
  );
});
