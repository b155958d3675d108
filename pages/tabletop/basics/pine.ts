/** By its middle, its foot and its height. */
export type Pine = readonly [x: number, foot: number, height: number];

/** For a drawing: three tiers, the lower the wider. */
export function pineOutline([x, foot, height]: Pine): string {
  const half = height * 0.24;
  const tier = (from: number, to: number, wide: number) =>
    `M${x} ${foot - height * from}L${x + half * wide} ${foot - height * to}H${x - half * wide}z`;
  return tier(1, 0.6, 0.58) + tier(0.78, 0.32, 0.8) + tier(0.54, 0, 1);
}
