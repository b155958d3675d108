import type { LootItem } from "../../../../../bridge/records/tabletop/Hub";

/** "3 × Rope". */
export const inWords = ({ name, qty }: LootItem): string => (qty > 1 ? `${qty} × ${name}` : name);

/** "15 gp, 3 sp", without silver where there was none. Nobody counts the small change. */
export const inCoins = (gold: number, silver: number | null): string =>
  `${gold} gp${silver === null ? "" : `, ${silver} sp`}`;
