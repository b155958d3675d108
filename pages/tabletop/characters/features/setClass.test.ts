import { expect, test } from "vitest";
import { normalizeSheet } from "../../rules/normalizeSheet";
import type { CharacterSheet, SheetClass } from "../../rules/sheet";
import { setClass } from "./setClass";

const ranger = {
  name: "Ranger",
  subclass: "Hunter",
  level: 5,
  hitDie: 10,
  caster: "half",
} as const;
const rogue = { name: "Rogue", level: 2, hitDie: 8, caster: "none" } as const;

const sheetWith = (classes: SheetClass[], more: object = {}) =>
  normalizeSheet({
    classes,
    hitDice: [{ die: 10, max: 5, used: 4 }],
    spellcasting: {
      slots: [
        { max: 4, used: 4 },
        { max: 2, used: 1 },
      ],
    },
    ...more,
  });

/** "3/5 d10 | 4/4 1/2 | pact 1/2 of 3": what is spent of all there are. */
function inShort({ hitDice, spellcasting: { slots, pact } }: CharacterSheet): string {
  const dice = hitDice.map(({ die, max, used }) => `${used}/${max} d${die}`).join(" ");
  const levels = slots.filter(({ max }) => max > 0).map(({ max, used }) => `${used}/${max}`);
  const pacts = pact ? [`pact ${pact.used}/${pact.max} of ${pact.level}`] : [];
  return [dice, ...levels, ...pacts].join(", ");
}

test("hit dice and slots follow the first class, and what is spent stays so", () => {
  const two = sheetWith([ranger, rogue], {
    hitDice: [
      { die: 10, max: 5, used: 3 },
      { die: 8, max: 2, used: 1 },
    ],
  });
  const after = (sheet: CharacterSheet, patch: Partial<SheetClass>, recount = true) =>
    inShort(setClass(patch, recount)(sheet) ?? sheet);
  const one = sheetWith([ranger]);
  expect([
    after(one, { name: "Warden", level: 3 }, false),
    after(one, { level: 3 }),
    after(one, { hitDie: 12 }),
    after(one, { caster: "pact" }),
    after(one, { caster: "none" }),
    after(two, { level: 6 }),
    after(two, { hitDie: 8 }),
    after(sheetWith([], { hitDice: [], spellcasting: {} }), { caster: "full" }),
  ]).toEqual([
    "4/5 d10, 4/4, 1/2",
    "3/3 d10, 3/3",
    "4/5 d12, 4/4, 1/2",
    "4/5 d10, pact 0/2 of 3",
    "4/5 d10",
    "3/6 d10 1/2 d8, 4/4, 1/2",
    "4/7 d8, 4/4, 1/2",
    "0/1 d8, 0/2",
  ]);
  expect(setClass({ subclass: "" })(two)?.classes).toEqual([{ ...ranger, subclass: "" }, rogue]);
});
