import { expect, test } from "vitest";
import type { Figure } from "./measure";
import { fitBudget } from "./table";

const timed = { what: "opening", unit: "ms" as const, samples: [30] };

test.each<[string, Figure, Figure["budget"]]>([
  [
    "its own figure of the empty page, which is twice the usual",
    { ...timed, empty: [9, 20, 90], budget: { median: 40, p95: 60, beside: 10 } },
    { median: 80, p95: 120 },
  ],
  [
    "the empty page's pace, on a faster machine",
    { ...timed, budget: { median: 40 } },
    { median: 20 },
  ],
  ["the pace for every run", { ...timed, empty: [0], budget: { worst: 100 } }, { worst: 50 }],
  ["nothing: it is no time", { ...timed, unit: "KB", budget: { median: 150 } }, { median: 150 }],
])("a budget follows %s", (_yardstick, figure, budget) => {
  expect(fitBudget(figure, 0.5).budget).toEqual(budget);
});
