// How hard a fight will be, and what a legendary creature does between turns.
import { round, sumOf } from "./arithmetic";
import { levelWithin } from "./numbers";
import type { SheetMonster } from "./sheet";

/** For each character of a level, from the first on: experience of a low, a moderate and a high fight. */
const XP_BUDGET_2024 = [
  [50, 75, 100],
  [100, 150, 200],
  [150, 225, 400],
  [250, 375, 500],
  [500, 750, 1100],
  [600, 1000, 1400],
  [750, 1300, 1700],
  [1000, 1700, 2100],
  [1300, 2000, 2600],
  [1600, 2300, 3100],
  [1900, 2900, 4100],
  [2200, 3700, 4700],
  [2600, 4200, 5400],
  [2900, 4900, 6200],
  [3300, 5400, 7800],
  [3800, 6100, 9800],
  [4500, 7200, 11_700],
  [5000, 8700, 14_200],
  [5500, 10_700, 17_200],
  [6400, 13_200, 22_000],
] as const;

const BUDGETS = ["Low", "Moderate", "High"] as const;

export interface EncounterRating {
  /** Of all monsters. */
  xp: number;
  label: "Nothing yet" | "Beyond high" | (typeof BUDGETS)[number];
  thresholds: { label: (typeof BUDGETS)[number]; xp: number }[];
}

export function encounterDifficulty(
  levels: readonly number[],
  monsterXp: readonly number[],
): EncounterRating {
  const xp = sumOf(monsterXp.map((each) => Math.max(0, each)));
  const budgets = levels.map((level) => XP_BUDGET_2024[levelWithin(round(level)) - 1]);
  const thresholds = BUDGETS.map((label, at) => ({
    label,
    xp: sumOf(budgets.map((budget) => budget?.[at] ?? 0)),
  }));
  if (xp === 0) return { xp, label: "Nothing yet", thresholds };
  const [low, moderate, high] = thresholds.map((threshold) => threshold.xp);
  if (xp > (high ?? 0)) return { xp, label: "Beyond high", thresholds };
  if (xp > (moderate ?? 0)) return { xp, label: "High", thresholds };
  return { xp, label: xp > (low ?? 0) ? "Moderate" : "Low", thresholds };
}

export interface LegendaryActions {
  perRound: number;
  options: { name: string; cost: number }[];
}

const PER_ROUND = /can take (\d+) legendary actions?/i;
/** With the blanks before it, from their first on: a run of them is looked through only once. */
const COST = /(?<!\s)\s*\(costs? (\d+) actions?\)/i;

const isIntroduction = ({ name, text }: { name: string; text: string }) =>
  /legendary actions?$/i.test(name.trim()) && /can take/i.test(text);

export function legendaryInfo(monster?: SheetMonster | null): LegendaryActions | null {
  if (!monster?.legendary.length) return null;
  const { legendary, traits } = monster;
  const all = [...legendary, ...traits].map(({ name, text }) => `${name} ${text}`).join(" ");
  const options = legendary
    .filter((entry) => !isIntroduction(entry))
    .map(({ name, text }) => ({
      name: name.replace(COST, "").trim(),
      cost: Number((COST.exec(name) ?? COST.exec(text))?.[1] ?? 1),
    }));
  return {
    perRound: Number(PER_ROUND.exec(all)?.[1] ?? 3),
    options: options.filter(({ name }) => name),
  };
}
