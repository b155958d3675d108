/** A half goes up, below zero too: people measure distances on both sides of a line. */
export const round = (value: number): number => Math.floor(value + 0.5);

export const within = (least: number, value: number, most: number): number =>
  Math.min(most, Math.max(least, value));

export const sumOf = (numbers: readonly number[]): number =>
  numbers.reduce((sum, each) => sum + each, 0);
