// What a change of the first class does to the rest of the sheet.
import type { SheetChange } from "../../basics/sheets/openEdits";
import { hitDiceOf } from "../../rules/hitPoints";
import type { CharacterSheet, SheetClass, SheetHitDice, SheetSlot } from "../../rules/sheet";
import { slotsForClasses, unspent } from "../../rules/spellSlots";

export const NO_CLASS: Readonly<SheetClass> = {
  name: "Adventurer",
  level: 1,
  hitDie: 8,
  caster: "none",
};

const spent = <Pool extends SheetSlot>(pool: Pool, used = 0): Pool => ({
  ...pool,
  used: Math.min(used, pool.max),
});

/** What was spent of a die that the first class no longer has, it has spent of its new one. */
function hitDiceFor(classes: readonly SheetClass[], old: readonly SheetHitDice[]): SheetHitDice[] {
  const pools = hitDiceOf(classes);
  const left = old.find(({ die }) => pools.every((pool) => pool.die !== die));
  return pools.map((pool, at) => {
    const used = old.find(({ die }) => die === pool.die)?.used ?? 0;
    return spent(pool, at === 0 ? used + (left?.used ?? 0) : used);
  });
}

function recounted(sheet: CharacterSheet): CharacterSheet {
  const { classes, hitDice, spellcasting } = sheet;
  const { slots, pact } = unspent(slotsForClasses(classes));
  return {
    ...sheet,
    hitDice: hitDiceFor(classes, hitDice),
    spellcasting: {
      ...spellcasting,
      slots: slots.map((slot, at) => spent(slot, spellcasting.slots[at]?.used)),
      pact: pact && spent(pact, spellcasting.pact?.used),
    },
  };
}

/** With `recount`, hit dice and spell slots follow. Other classes stay as they are. */
export const setClass =
  (patch: Partial<SheetClass>, recount = false): SheetChange =>
  (sheet) => {
    const [first = NO_CLASS, ...others] = sheet.classes;
    const next = { ...sheet, classes: [{ ...first, ...patch }, ...others] };
    return recount ? recounted(next) : next;
  };
