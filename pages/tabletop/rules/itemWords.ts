// What an item of the reference is worth to somebody who chooses.
import { round } from "./arithmetic";
import type { SrdItem } from "./reference";

/** "AC 14 + Dex (max 2)", "1d8 slashing · Sap". Empty where there is nothing to say. */
export function itemNote({ kind, armor, weapon }: SrdItem): string {
  if (armor) {
    const { base, dex, maxDex } = armor;
    return `AC ${base}${dex ? " + Dex" : ""}${dex && maxDex !== null ? ` (max ${maxDex})` : ""}`;
  }
  if (weapon)
    return `${weapon.damage} ${weapon.type}${weapon.mastery ? ` · ${weapon.mastery}` : ""}`;
  return kind === "shield" ? "+2 AC" : "";
}

/** In the largest coin of which it takes one: "2.5 gp", "5 sp", "1 cp". */
export function costText(gold: number): string {
  if (gold >= 1) return `${round(gold * 100) / 100} gp`;
  return gold >= 0.1 ? `${round(gold * 10)} sp` : `${round(gold * 100)} cp`;
}
