// The attacks of a sheet: what they roll, which of them a weapon gives, and how many hands they take.
import { abilityMod, mod, sheetProf } from "./numbers";
import type { SrdItem } from "./reference";
import { critDice, withBonus } from "./rollTexts";
import type { CharacterSheet, SheetAttack } from "./sheet";

function attackMod(sheet: CharacterSheet, { ability }: SheetAttack): number {
  const used = ability === "spell" ? sheet.spellcasting.ability : ability;
  return used ? mod(sheet, used) : 0;
}

export function attackToHit(sheet: CharacterSheet, attack: SheetAttack): number {
  const { fixedToHit, proficient, bonus } = attack;
  return fixedToHit ?? attackMod(sheet, attack) + (proficient ? sheetProf(sheet) : 0) + bonus;
}

export interface AttackRolls {
  toHit: string;
  damage: string;
  critDamage: string;
}

/** Roll texts for the server. */
export function attackExpressions(sheet: CharacterSheet, attack: SheetAttack): AttackRolls {
  const added = attack.damageAbility ? attackMod(sheet, attack) : 0;
  const damage = withBonus(attack.damage, added);
  const toHit = withBonus("1d20", attackToHit(sheet, attack));
  return { toHit, damage, critDamage: critDice(damage) };
}

const NAME_MAX = 100;
const ONE_HAND = " (one hand)";
const TWO_HANDS = " (two hands)";

const notesOf = (...parts: (string | false | undefined)[]) => parts.filter(Boolean).join(" · ");

/** Null for an item that is no weapon. */
export function attackFromItem(
  { name, weapon }: SrdItem,
  scores: CharacterSheet["abilities"],
  id: string,
  proficient = true,
): SheetAttack | null {
  if (!weapon) return null;
  const { damage, type, ranged, finesse, versatile, mastery, properties, range } = weapon;
  const isDeft = finesse && abilityMod(scores.dex) > abilityMod(scores.str);
  return {
    id,
    name,
    kind: ranged ? "ranged" : "melee",
    ability: ranged || isDeft ? "dex" : "str",
    proficient,
    bonus: 0,
    fixedToHit: null,
    damage,
    damageAbility: true,
    damageType: type,
    range,
    notes: notesOf(
      mastery && `Mastery: ${mastery}`,
      versatile && `Two hands: ${versatile}`,
      properties.some((property) => /two-handed/i.test(property)) && "Two-handed",
    ),
  };
}

/** Of the same weapon, held in both hands. */
export const twoHandedId = (id: string): string => `${id}-2h`;

const inTwoHands = <Attack extends SheetAttack>(attack: Attack, damage: string) => ({
  ...attack,
  id: twoHandedId(attack.id),
  name: (attack.name + TWO_HANDS).slice(0, NAME_MAX),
  damage,
  notes: "Versatile, no shield",
});

/** Two for a weapon that is held in one hand or both. */
export function attacksFromItem(
  item: SrdItem,
  scores: CharacterSheet["abilities"],
  id: string,
  proficient = true,
): SheetAttack[] {
  const attack = attackFromItem(item, scores, id, proficient);
  if (!attack) return [];
  const { versatile, mastery } = item.weapon ?? {};
  if (!versatile || attack.kind !== "melee") return [attack];
  const skill = mastery && `Mastery: ${mastery}`;
  const inBoth = inTwoHands(attack, versatile);
  return [
    {
      ...attack,
      name: (attack.name + ONE_HAND).slice(0, NAME_MAX),
      notes: notesOf(skill, "Versatile"),
    },
    { ...inBoth, notes: notesOf(skill, inBoth.notes) },
  ];
}

export interface ShownAttack extends SheetAttack {
  /** It stands in no sheet, so it can be rolled but not changed. */
  virtual?: true;
}

const DAMAGE_IN_TWO_HANDS = /Two hands: (\d+d\d+(?:\s*[+-]\s*\d+)?)/;

/** For a list of attacks on screen: each that can also be made with both hands is followed by that one. */
export function withTwoHanded(attacks: readonly SheetAttack[]): ShownAttack[] {
  const ids = new Set(attacks.map(({ id }) => id));
  return attacks.flatMap((attack): ShownAttack[] => {
    const damage = DAMAGE_IN_TWO_HANDS.exec(attack.notes)?.[1];
    if (attack.kind !== "melee" || !damage || ids.has(twoHandedId(attack.id))) return [attack];
    return [attack, { ...inTwoHands(attack, damage), virtual: true }];
  });
}

const TWO_HANDED =
  /\b(?:greatsword|greataxe|maul|glaive|halberd|pike|longbow|shortbow|(?:heavy|light) crossbow|crossbow, (?:heavy|light)|musket)\b/i;

export const needsBothHands = ({ name, notes }: Pick<SheetAttack, "name" | "notes">): boolean =>
  name.endsWith(TWO_HANDS) || /(?:^| · )Two-handed\b/.test(notes) || TWO_HANDED.test(name);
