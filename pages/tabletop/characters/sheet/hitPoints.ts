// What the sheet's window does with hit points. Those of a character on the map go by its token: the server
// knows what protects whom.
import { rollAs } from "../../basics/actions/rolling";
import { changeHealth } from "../../basics/actions/tokens";
import type { Cf } from "../../basics/cf";
import type { SheetChange } from "../../basics/sheets/openEdits";
import { nameBy, sheetBy } from "../../basics/sheets/sheetOf";
import { controls } from "../../basics/who";
import { applyDamage, heal, mod } from "../../rules/numbers";
import { withBonus } from "../../rules/rollTexts";
import type { CharacterSheet, SheetHitDice, SheetHp } from "../../rules/sheet";

export type HealthChange = "damage" | "heal" | "temp";

const TEMP_MAX = 999;

function changedHp({ current, max, temp }: SheetHp, how: HealthChange, amount: number): SheetHp {
  if (how === "temp") return { current, max, temp: Math.max(temp, Math.min(amount, TEMP_MAX)) };
  if (how === "heal") return { current: heal(current, max, amount), max, temp };
  const left = applyDamage(current, temp, amount);
  return { current: left.hp, max, temp: left.temp };
}

/** Nobody comes back by healing. Says so. */
function isBeyondHealing(cf: Cf, id: string): boolean {
  const { t, say } = cf.getState();
  const { dead } = sheetBy(t, id).deathSaves;
  if (dead) say(`${nameBy(t, id)} is dead; healing doesn't bring them back.`);
  return dead;
}

/** At once: the others play by these numbers. */
function write(cf: Cf, id: string, change: SheetChange): void {
  const { ctl, say } = cf.getState();
  ctl.sheets.count(id, change, say);
  void ctl.sheets.flush(id);
}

export async function changeHitPoints(
  cf: Cf,
  id: string,
  how: HealthChange,
  amount: number,
): Promise<void> {
  const { ctl, tokenOf } = cf.getState();
  const token = tokenOf(id);
  if (how !== "temp" && token && controls(cf.getState(), token)) {
    if (await ctl.sheets.flush(id)) await changeHealth(cf, token.id, how, amount);
  } else if (how !== "heal" || !isBeyondHealing(cf, id)) {
    write(cf, id, (sheet) =>
      how === "heal" && sheet.deathSaves.dead
        ? null
        : { ...sheet, hp: changedHp(sheet.hp, how, amount) },
    );
  }
}

const isLeft = ({ used, max }: SheetHitDice): boolean => used < max;

/** Null when somebody has spent the last of them meanwhile, or it comes too late. */
function withHitDie(sheet: CharacterSheet, die: number, total: number): CharacterSheet | null {
  const { hitDice, hp, deathSaves } = sheet;
  const pool = hitDice.find((each) => each.die === die && isLeft(each));
  if (!pool || deathSaves.dead) return null;
  return {
    ...sheet,
    hitDice: hitDice.with(hitDice.indexOf(pool), { ...pool, used: pool.used + 1 }),
    hp: changedHp(hp, "heal", total),
  };
}

/** The largest that is left. */
export async function spendHitDie(cf: Cf, characterId: string): Promise<void> {
  const sheet = sheetBy(cf.getState().t, characterId);
  const [pool] = sheet.hitDice.filter(isLeft).sort((a, b) => b.die - a.die);
  if (!pool || isBeyondHealing(cf, characterId)) return;
  const dice = withBonus(`1d${pool.die}`, mod(sheet, "con"));
  const roll = await rollAs(cf, characterId, dice, "hit die");
  if (roll) write(cf, characterId, (now) => withHitDie(now, pool.die, roll.total));
}
