// Between life and death: a player character without hit points.
import type { Roll } from "../../../../../bridge/records/tabletop/Roll";
import {
  type CharacterSheet,
  NO_DEATH_SAVES,
  type SheetDeathSaves,
} from "../../../../../pages/tabletop/rules/sheet";
import type { Person } from "../../people";
import { invalid } from "../../refusal";
import type { World } from "../../world";
import { checkPlays, findCharacter, putSheet } from "../characters";
import { roll } from "../rolling";

/** Of successes to be stable, of failures to die. */
const ENOUGH = 3;
/**
 * The lowest roll that counts as a success.
 */
const EASY_ENOUGH = 10;

/** Whoever was stable begins anew. */
export function failSaves(saves: SheetDeathSaves, times: number): SheetDeathSaves {
  const { successes, failures } = saves.stable ? NO_DEATH_SAVES : saves;
  // Capped, so that two failures and a double one make 3 and not 4, and the comparison with ENOUGH
  // below still holds.
  const next = Math.min(ENOUGH, failures + times);
  return { successes, failures: next, stable: false, dead: saves.dead || next === ENOUGH };
}

function succeed(saves: SheetDeathSaves): SheetDeathSaves {
  // Goes up by one at a time and so meets ENOUGH exactly. rollDeathSave turns away whoever is
  // stable already.
  const successes = saves.successes + 1;
  return { ...saves, successes, stable: successes === ENOUGH };
}

function after(sheet: CharacterSheet, rolled: number): CharacterSheet {
  const { hp, deathSaves } = sheet;
  // Comes before the check for a success, which a 20 would pass too. The saves themselves stay as
  // they were here.
  if (rolled === 20) return { ...sheet, hp: { ...hp, current: 1 } };
  if (rolled >= EASY_ENOUGH) return { ...sheet, deathSaves: succeed(deathSaves) };
  // A 1 counts twice: with one failure before, it makes three, which is death.
  return { ...sheet, deathSaves: failSaves(deathSaves, rolled === 1 ? 2 : 1) };
}

function outcomeOf({ hp, deathSaves }: CharacterSheet, rolled: number) {
  // Hit points are looked at first, since a 20 leaves the saves untouched. The third success or
  // failure gives "stable" or "dead" instead of the plain result.
  if (hp.current > 0) return "revived";
  if (deathSaves.dead) return "dead";
  if (deathSaves.stable) return "stable";
  return rolled >= EASY_ENOUGH ? "success" : "failure";
}

export function rollDeathSave(
  world: World,
  me: Person,
  id: string,
): { outcome: string; roll: Roll } {
  const [campaign, character] = findCharacter(world, me, id);
  checkPlays(campaign, me, character);
  const { name, kind, sheet } = character;
  const { stable, dead } = sheet.deathSaves;
  // Only a player character at 0 hit points whose fate is still open may roll.
  if (kind === "npc" || sheet.hp.current > 0 || stable || dead)
    throw invalid(`${name} doesn't have to roll for that now.`);
  const saved = roll(world, me, campaign, "1d20", { label: "Death save", characterId: id });
  const next = after(sheet, saved.total);
  putSheet(world, campaign, character, next);
  return { outcome: outcomeOf(next, saved.total), roll: saved };
}
