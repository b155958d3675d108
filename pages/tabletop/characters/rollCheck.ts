import { rollDice } from "../basics/actions/rolling";
import type { Cf } from "../basics/cf";
import { characterBy } from "../basics/sheets/sheetOf";
import { MODE_WORDS, type RollMode, withBonus, withD20 } from "../rules/rollTexts";

/** Rolls a d20 with a bonus, as the sheet says how to roll just now. `label` follows the character's name. */
export type RollCheck = (bonus: number, label: string) => Promise<unknown>;

export const rollCheckFor =
  (cf: Cf, characterId: string, rollWith: RollMode): RollCheck =>
  (bonus, label) => {
    const name = characterBy(cf.getState().t, characterId)?.name ?? "";
    return rollDice(cf, withD20(withBonus("1d20", bonus), rollWith), {
      label: `${name}: ${label}${MODE_WORDS[rollWith]}`,
      characterId,
    });
  };
