import { expect, test } from "vitest";
import { attackExpressions } from "../../../../../pages/tabletop/rules/attacks";
import { legendaryInfo } from "../../../../../pages/tabletop/rules/encounters";
import { normalizeSheet } from "../../../../../pages/tabletop/rules/normalizeSheet";
import { reachOf } from "../../../../../pages/tabletop/rules/reach";
import { monsterBy } from "./monsters";

const sheetOf = (slug: string) => normalizeSheet(monsterBy(slug).sheet);

test.each([
  ["goblin", "1d20+4", "1d6+2", 5],
  ["mage", "1d20+5", "1d4+2", 5],
  ["will-o-wisp", "1d20+4", "2d8", 5],
  ["stone-giant", "1d20+9", "3d8+6", 15],
  ["ancient-red-dragon", "1d20+17", "2d10+10", 20],
])("a %s strikes as the rules have it", (slug, toHit, damage, reach) => {
  const sheet = sheetOf(slug);
  const [first] = sheet.attacks;
  expect(first && attackExpressions(sheet, first)).toMatchObject({ toHit, damage });
  expect(reachOf(sheet)).toBe(reach);
});

test("a legend's actions have their costs", () => {
  expect(legendaryInfo(sheetOf("unicorn").monster)).toEqual({
    perRound: 3,
    options: [
      { name: "Hooves", cost: 1 },
      { name: "Shimmer", cost: 2 },
      { name: "Shake it off", cost: 3 },
    ],
  });
});
