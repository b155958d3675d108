import { rollAs } from "../basics/actions/rolling";
import type { Cf } from "../basics/cf";
import { MODE_WORDS, type RollMode, withBonus, withD20 } from "../rules/rollTexts";

/** Rolls a d20 with a bonus, as the sheet says how to roll just now. `label` follows the character's name. */
export type RollCheck = (bonus: number, label: string) => Promise<unknown>;

export const rollCheckFor =
  (cf: Cf, characterId: string, rollWith: RollMode): RollCheck =>
  (bonus, label) => {
    const dice = withD20(withBonus("1d20", bonus), rollWith);
    return rollAs(cf, characterId, dice, label + MODE_WORDS[rollWith]);
  };
