import { round } from "./arithmetic";
import type { SheetCoins } from "./sheet";

/** In the order of their worth. */
export const COIN_KEYS = ["cp", "sp", "ep", "gp", "pp"] as const;

export const NO_COINS: Readonly<SheetCoins> = { cp: 0, sp: 0, ep: 0, gp: 0, pp: 0 };

/** An amount of gold pieces in whole coins. */
export function coinsOf(gold: number): Pick<SheetCoins, "gp" | "sp" | "cp"> {
  const copper = Math.max(0, round(gold * 100));
  return { gp: Math.floor(copper / 100), sp: Math.floor((copper % 100) / 10), cp: copper % 10 };
}

/** "15 gp, 5 sp". */
export function coinText(gold: number): string {
  const coins = coinsOf(gold);
  const parts = (["gp", "sp", "cp"] as const).filter((name) => coins[name] > 0);
  return parts.map((name) => `${coins[name]} ${name}`).join(", ") || "0 gp";
}
