/*
 * Casts one spell of a sheet. A first castFrom tells whether a slot is left and which words follow
 * the name; the change itself then goes through count, before the roll or the message.
 */
import { canRoll, rollAs } from "../../basics/actions/rolling";
import type { Cf } from "../../basics/cf";
import { nameBy, sheetBy } from "../../basics/sheets/sheetOf";
import { spellIn } from "./listedSpells";
import { castFrom } from "./slots";

/** Spends what it takes, and rolls its dice or tells the table. Ends with the roll. */
export async function castSpell(cf: Cf, characterId: string, key: string): Promise<void> {
  const { t, ctl, say } = cf.getState();
  const sheet = sheetBy(t, characterId);
  const spell = spellIn(sheet, key);
  // A spell with dice stops here if nothing can be rolled, before a slot is spent.
  if (!spell || (spell.roll && !canRoll(cf))) return;
  const cast = castFrom(sheet, spell);
  if (!cast) {
    say(`No level ${spell.level} spell slots left.`);
    return;
  }
  const held = sheet.concentration;
  if (spell.concentration && held && held !== spell.name)
    say(`${held} ends: you concentrate on ${spell.name} now.`);
  // Reckoned again from the sheet handed in, as the slot may be gone by then.
  ctl.sheets.count(characterId, (now) => castFrom(now, spell)?.sheet ?? null, say);

  const what = `${spell.name}${cast.words}`;
  if (spell.roll) await rollAs(cf, characterId, spell.roll, what);
  else say(`${nameBy(t, characterId)} casts ${what}.`);
}
