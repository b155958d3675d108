// What a rest gives back.
import type { Character } from "../../../../bridge/records/tabletop/Character";
import { sumOf } from "../../../../pages/tabletop/rules/arithmetic";
import {
  type CharacterSheet,
  NO_DEATH_SAVES,
  type SheetHitDice,
} from "../../../../pages/tabletop/rules/sheet";
import type { Person } from "../people";
import { invalid } from "../refusal";
import type { World } from "../world";
import { characterFor, checkPlays, findCharacter, putSheet } from "./characters";

/**
 * Gives a character back what a short or a long rest restores. rest finds the character, checks
 * that the caller plays it, has afterShort or afterLong build a new sheet, and stores that with
 * putSheet before it answers. A long rest also refills what a short one would, but resources
 * marked "none" stay as they are.
 */
export type RestKind = "short" | "long";

const fresh = <Spent extends { used: number }>(spent: Spent): Spent => ({ ...spent, used: 0 });

/** Half of them, the largest first. */
function withHitDice(pools: readonly SheetHitDice[]): SheetHitDice[] {
  // At least one die, counted over all pools: maxima of 5 and 2 give back 3, and a single die
  // gives 1.
  let left = Math.max(1, Math.floor(sumOf(pools.map(({ max }) => max)) / 2));
  // Keyed by the pool objects themselves, so that the counts survive the sorting and the answer
  // keeps the sheet's order.
  const back = new Map<SheetHitDice, number>();
  for (const pool of [...pools].sort((a, b) => b.die - a.die)) {
    // With 3 to give, 2 used d10 and 2 used d6, both d10 come back and one d6.
    const count = Math.min(left, pool.used);
    back.set(pool, count);
    left -= count;
  }
  return pools.map((pool) => ({ ...pool, used: pool.used - (back.get(pool) ?? 0) }));
}

function afterShort(sheet: CharacterSheet): CharacterSheet {
  const { resources, spellcasting } = sheet;
  return {
    ...sheet,
    resources: resources.map((each) => (each.reset === "short" ? fresh(each) : each)),
    spellcasting: { ...spellcasting, pact: spellcasting.pact && fresh(spellcasting.pact) },
  };
}

function afterLong(sheet: CharacterSheet): CharacterSheet {
  const { resources, spellcasting, hp, hitDice, exhaustion } = sheet;
  const { slots, pact } = spellcasting;
  return {
    ...sheet,
    hp: { max: hp.max, current: hp.max, temp: 0 },
    hitDice: withHitDice(hitDice),
    resources: resources.map((each) => (each.reset === "none" ? each : fresh(each))),
    spellcasting: { ...spellcasting, slots: slots.map(fresh), pact: pact && fresh(pact) },
    exhaustion: Math.max(0, exhaustion - 1),
    deathSaves: { ...NO_DEATH_SAVES },
    concentration: null,
  };
}

export function rest(world: World, me: Person, id: string, kind: RestKind): Character {
  const [campaign, character] = findCharacter(world, me, id);
  checkPlays(campaign, me, character);
  const { name, sheet } = character;
  // Has to come before the new sheet: afterLong resets the death saves, and would wipe out the
  // death with them.
  if (sheet.deathSaves.dead) throw invalid(`${name} is beyond that.`);
  putSheet(world, campaign, character, kind === "short" ? afterShort(sheet) : afterLong(sheet));
  return characterFor(campaign, me, character);
}
