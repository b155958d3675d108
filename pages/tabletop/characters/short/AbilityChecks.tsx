/*
 * Lists a character's abilities, each with its score and a button that shows the modifier and
 * rolls a d20 with it through rollAs.
 */
import { rollAs } from "../../basics/actions/rolling";
import { useCfStore } from "../../basics/cf";
import { useSheet } from "../../basics/sheets/useSheetEditor";
import { signed } from "../../basics/signed";
import { abilityMod } from "../../rules/numbers";
import { withBonus } from "../../rules/rollTexts";
import { ABILITIES, ABILITY_NAMES, type Ability } from "../../rules/vocabulary";
import { InWords } from "../InWords";
import { useWho } from "../useWho";
import styles from "./AbilityChecks.module.css";

/** Those of monsters are for the game master alone. */
export function AbilityChecks({ characterId }: { characterId: string }) {
  const cf = useCfStore();
  const { kind } = useWho(characterId);
  const scores = useSheet(characterId, ({ abilities }) => abilities);

  function check(ability: Ability, bonus: number) {
    // Undefined leaves it to rollAs who sees the roll.
    const share = kind === "npc" ? "gm" : undefined;
    const what = `${ABILITY_NAMES[ability]} check`;
    return rollAs(cf, characterId, withBonus("1d20", bonus), what, share);
  }
  return (
    <ul aria-label="Abilities" className={styles.abilities}>
      {ABILITIES.map((ability) => {
        // A score of 8 gives −1, so the button shows −1 and the roll is 1d20-1. A score of 10
        // gives 0, and withBonus then leaves a bare 1d20.
        const bonus = abilityMod(scores[ability]);
        return (
          <li key={ability}>
            <button type="button" onClick={() => void check(ability, bonus)}>
              <InWords name={`Roll a ${ABILITY_NAMES[ability]} check (${signed(bonus)})`}>
                <span>{ability.toUpperCase()}</span>
                <b>{signed(bonus)}</b>
              </InWords>
            </button>
            {scores[ability]}
          </li>
        );
      })}
    </ul>
  );
}
