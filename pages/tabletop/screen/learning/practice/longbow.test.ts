import { expect, test } from "vitest";
import { type Dice, type Fight, shootAt } from "./longbow";
import { TOKENS } from "./room";

const FRESH: Fight = { tokens: TOKENS, hits: [], prevBars: new Map(), message: "" };

function shoot(fight: Fight, dice: Dice): Fight {
  const next = shootAt(fight, "g1", dice);
  if (!next) throw new Error("There is no goblin.");
  return next;
}

const leftOf = ({ tokens }: Fight) => tokens.find(({ id }) => id === "g1")?.bars[0]?.value;

test.each([
  [{ d20: 1, d8: 8 }, 7, "Longbow 6 misses (AC 15).", "Miss"],
  [{ d20: 9, d8: 8 }, 7, "Longbow 14 misses (AC 15).", "Miss"],
  [{ d20: 10, d8: 1 }, 3, "Longbow 15 hits (AC 15): 4 piercing.", "Bloodied"],
  [{ d20: 19, d8: 4 }, 0, "Longbow 24 hits (AC 15): 7 piercing. The goblin falls.", "Defeated"],
  [{ d20: 20, d8: 1 }, 2, "Natural 20! Longbow 25 hits (AC 15): 5 piercing.", "Bloodied"],
  [
    { d20: 20, d8: 8 },
    0,
    "Natural 20! Longbow 25 hits (AC 15): 19 piercing. The goblin falls.",
    "Defeated",
  ],
])("an attack with %o", (dice, left, message, word) => {
  const after = shoot(FRESH, dice);
  const { hit } = after.hits[0] ?? {};
  const shown = hit?.miss ? "Miss" : hit?.defeated ? "Defeated" : hit?.bloodied && "Bloodied";
  expect([leftOf(after), after.message, shown, hit?.crit]).toEqual([
    left,
    message,
    word,
    dice.d20 === 20,
  ]);
});

test("only goblins are shot at, and one that lies falls again", () => {
  const dice = { d20: 15, d8: 8 };
  expect(["lyra", null].map((id) => shootAt(FRESH, id, dice))).toEqual([null, null]);
  let fight = FRESH;
  for (let shot = 0; shot < 7; shot++) fight = shoot(fight, dice);
  expect(leftOf(fight)).toBe(0);
  expect(fight.message).toContain("The goblin falls.");
  expect(fight.hits.map(({ id }) => id)).toEqual([3, 4, 5, 6, 7]);
});
