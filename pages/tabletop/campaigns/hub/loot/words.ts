import type { LootItem, PartyCoins } from "../../../../../bridge/records/tabletop/Hub";

/** In the order of their worth. */
export const COINS = ["cp", "sp", "ep", "gp", "pp"] as const;

/** "3 × Rope". */
export const inWords = ({ name, qty }: LootItem): string => (qty > 1 ? `${qty} × ${name}` : name);

/** "15 gp, 3 sp". Nobody counts the small change. */
export const inCoins = ({ gp, sp }: Pick<PartyCoins, "gp" | "sp">): string =>
  `${gp} gp${sp === 0 ? "" : `, ${sp} sp`}`;
