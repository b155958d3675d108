import { expect, test } from "vitest";
import type { SheetSpell } from "../../rules/sheet";
import { type Ability, type AbilityBonuses, scoresBy } from "../../rules/vocabulary";
import { type SpellPick, withoutPick, withPick, withPoint, withSpell } from "./choosing";

test("two points go to one score or to two, and none above 20", () => {
  const scores = scoresBy((ability) => (ability === "dex" ? 19 : ability === "con" ? 22 : 10));
  const given = (...steps: [Ability, 1 | -1][]) =>
    steps.reduce<AbilityBonuses>((plus, step) => withPoint(plus, scores, ...step), {});
  expect([
    given(["str", 1], ["str", 1], ["str", 1]),
    given(["str", 1], ["int", 1], ["wis", 1]),
    given(["dex", 1], ["dex", 1], ["con", 1]),
    given(["str", -1], ["str", 1], ["str", -1]),
  ]).toEqual([{ str: 2 }, { str: 1, int: 1 }, { dex: 1 }, { str: 0 }]);
});

test("quick picks count once, never pass the limit, and stay away once taken back", () => {
  const spell = (slug: string): SheetSpell => ({ slug, name: slug, level: 1, prepared: true });
  const quick = ["hex", "hex", "sleep", "light"].reduce<SpellPick[]>(
    (picks, slug) => withPick(picks, slug, 2),
    [],
  );
  expect(quick.map(({ slug }) => slug)).toEqual(["hex", "sleep"]);
  const late = withSpell(withoutPick(quick, "hex"), "hex", spell("hex"));
  expect(withSpell(late, "sleep", spell("sleep"))).toEqual([
    { slug: "sleep", spell: spell("sleep") },
  ]);
  expect(withSpell(late, "sleep", null)).toEqual([]);
});
