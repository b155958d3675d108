/*
 * Checks the slots of single and mixed casters, each case written as words such as "half 5 full 3"
 * and read into classes by the test.
 */
import { expect, test } from "vitest";
import { slotsForClasses } from "./spellSlots";
import type { Caster } from "./vocabulary";

// Alone, half 5 rounds 2.5 up to level 3, so [4, 2]; beside full 3 it rounds down, and 2 + 3 gives
// the row of level 5, [4, 3, 2].
test.each<[classes: string, slots: number[], pact?: [slots: number, level: number]]>([
  ["none 5", []],
  ["full 20 full 20", [4, 3, 3, 3, 3, 2, 2, 1, 1]],
  ["full 25", [4, 3, 3, 3, 3, 2, 2, 1, 1]],
  ["half 1", []],
  ["half 5", [4, 2]],
  ["half 20", [4, 3, 3, 3, 2]],
  ["half 1 half 1", []],
  ["half 5 full 3", [4, 3, 2]],
  ["third 2", []],
  ["third 3", [2]],
  ["third 20", [4, 3, 3, 1]],
  ["third 4 third 4", [3]],
  ["pact 5 full 3", [4, 2], [2, 3]],
  ["pact 1", [], [1, 1]],
  ["pact 10 pact 1", [], [3, 5]],
  ["pact 20 pact 20", [], [4, 5]],
])("%s", (classes, slots, pact) => {
  const given = [...classes.matchAll(/(\w+) (\d+)/g)].map(([, caster, level]) => ({
    caster: caster as Caster,
    level: Number(level),
  }));
  // The cases leave out trailing zeros, but the result has nine places.
  expect(slotsForClasses(given)).toEqual({
    slots: [...slots, ...Array(9 - slots.length).fill(0)],
    pact: pact ? { slots: pact[0], level: pact[1] } : null,
  });
});
