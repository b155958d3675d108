// What an item is good for, in a line.
import { signed } from "../../basics/signed";
import { attackExpressions, attackToHit } from "../../rules/attacks";
import type { SrdItem } from "../../rules/reference";
import type { CharacterSheet, SheetItem } from "../../rules/sheet";

/** "Armor · AC 12 + Dexterity (max 2)". Empty for most things. */
export function does({ kind, armor, acBonus = 0 }: SheetItem): string {
  if (armor) {
    const { base, dex, maxDex } = armor;
    const most = maxDex === null ? "" : ` (max ${maxDex})`;
    const what = kind === "shield" ? "Shield" : "Armor";
    return `${what} · AC ${base}${dex ? ` + Dexterity${most}` : ""}`;
  }
  return acBonus ? `${acBonus > 0 ? "+" : ""}${acBonus} AC while equipped` : "";
}

/** "+5 to hit · 1d8+3 slashing", for an item that makes an attack. */
export function attackLine(sheet: CharacterSheet, { attackId }: SheetItem): string {
  const attack = attackId && sheet.attacks.find(({ id }) => id === attackId);
  if (!attack) return "";
  const { damage } = attackExpressions(sheet, attack);
  return `${signed(attackToHit(sheet, attack))} to hit · ${damage} ${attack.damageType}`;
}

/** For somebody who looks for it in the rules. */
export function srdLine({ kind, weapon, armor, weight }: SrdItem): string {
  const armorClass = armor && `AC ${armor.base}${armor.dex ? " + Dex" : ""}`;
  return `${weapon ? `${weapon.damage} ${weapon.type}` : (armorClass ?? kind)} · ${weight} lb`;
}
