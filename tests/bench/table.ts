import type { Figure } from "./measure";

/** By nearest rank: always a value that was measured. */
export const percentile = (samples: number[], share: number) =>
  samples.toSorted((a, b) => a - b)[Math.ceil(samples.length * share) - 1] ?? Number.NaN;

/**
 * Gives a time, or a share of it, the budget of this machine, as busy as it was. Its pace is the start
 * of the empty page, as a multiple of its usual time: its other figures are too short to tell one
 * machine from another.
 */
export function fitBudget(figure: Figure, paceBefore: number): Figure {
  const { unit, budget, pace = paceBefore } = figure;
  if ((unit !== "ms" && unit !== "%") || !budget) return figure;
  if ("worst" in budget) return { ...figure, budget: { worst: budget.worst * pace } };
  const { median, p95 } = budget;
  return { ...figure, budget: { median: median * pace, ...(p95 && { p95: p95 * pace }) } };
}

export function isWithinBudget({ samples, budget }: Figure): boolean {
  if (!budget) return true;
  if ("worst" in budget) return percentile(samples, 1) <= budget.worst;
  const { median, p95 = Number.POSITIVE_INFINITY } = budget;
  return percentile(samples, 0.5) <= median && percentile(samples, 0.95) <= p95;
}

function rowOf(figure: Figure): string[] {
  const { what, unit, samples, empty, budget } = figure;
  const amount = (value: number) => `${Math.round(value)} ${unit}`.trim();
  const spread = (values: number[]) =>
    amount(percentile(values, 0.5)) +
    (values.length > 1 ? ` (${Math.round(percentile(values, 0.95))})` : "");
  const limit =
    budget &&
    ("worst" in budget
      ? `${amount(budget.worst)} in every run`
      : amount(budget.median) + (budget.p95 ? ` (${Math.round(budget.p95)})` : ""));
  const verdict = isWithinBudget(figure) ? "✓" : `✗ up to ${amount(percentile(samples, 1))}`;
  return [what, spread(samples), empty ? spread(empty) : "", limit ?? "", limit ? verdict : ""];
}

export function tableOf(figures: Figure[]): string {
  const rows = [
    ["median (95th percentile)", "Nimbro", "empty page", "budget"],
    ...figures.map(rowOf),
  ];
  const widthOf = (column: number) => Math.max(...rows.map((row) => row[column]?.length ?? 0));
  const lineOf = (row: string[]) => row.map((cell, column) => cell.padEnd(widthOf(column)));
  return rows.map((row) => lineOf(row).join("   ").trimEnd()).join("\n");
}
