import { expect, test } from "vitest";
import type { Figure } from "./measure";
import { fitBudget } from "./table";

test.each<[string, Pick<Figure, "unit" | "budget" | "pace">, Figure["budget"]]>([
  ["a time's shrinks", { unit: "ms", budget: { median: 40, p95: 60 } }, { median: 20, p95: 30 }],
  [
    "but is measured as slower in the same runs a time's grows",
    { unit: "ms", budget: { median: 40 }, pace: 2 },
    { median: 80 },
  ],
  ["one for every run too", { unit: "ms", budget: { worst: 100 } }, { worst: 50 }],
  ["a size's stays", { unit: "KB", budget: { median: 150 } }, { median: 150 }],
])("on a machine twice as fast %s", (_, figure, budget) => {
  expect(fitBudget({ what: "", samples: [], ...figure }, 0.5).budget).toEqual(budget);
});
