// On a locked sheet, its player changes neither armor class nor most hit points, but for a level up.
import { within } from "../../../../pages/tabletop/rules/arithmetic";
import { levelUpArmor, levelUpGain } from "../../../../pages/tabletop/rules/levelUp";
import { totalLevel } from "../../../../pages/tabletop/rules/numbers";
import type { CharacterSheet } from "../../../../pages/tabletop/rules/sheet";

/** The one that a new level has brought. A level that is only written down brings none. */
function newHitDie(old: CharacterSheet, next: CharacterSheet): number | null {
  if (totalLevel(next) !== totalLevel(old) + 1) return null;
  const countOf = (wanted: number) => old.hitDice.find(({ die }) => die === wanted)?.max ?? 0;
  return next.hitDice.find(({ die, max }) => max === countOf(die) + 1)?.die ?? null;
}

/** What the player has written, as far as the lock lets it through. */
export function withinLock(old: CharacterSheet, next: CharacterSheet): CharacterSheet {
  const die = newHitDie(old, next);
  const gain = die === null ? 0 : levelUpGain(old, { abilities: next.abilities, rolled: die });
  const max = within(old.hp.max, next.hp.max, old.hp.max + Math.max(0, gain));
  return {
    ...next,
    locked: true,
    ac: die === null ? old.ac : levelUpArmor(old, next),
    hp: { ...next.hp, max, current: Math.min(next.hp.current, max) },
  };
}
