/*
 * Shows a creature's abilities as buttons, each of which rolls a check. The sheet gives both the
 * score and its modifier; the roll goes through rollSecretly with the creature and a title.
 */
import { useCfStore } from "../../basics/cf";
import { signed } from "../../basics/signed";
import { mod } from "../../rules/numbers";
import { withBonus } from "../../rules/rollTexts";
import { ABILITIES, ABILITY_NAMES, type Ability } from "../../rules/vocabulary";
import { InWords } from "../InWords";
import styles from "./Abilities.module.css";
import { type Creature, rollSecretly } from "./creature";

export function Abilities({ creature }: { creature: Creature }) {
  const cf = useCfStore();
  const { name, sheet } = creature;
  // The bonus comes from the same mod as the one on the button, so what is shown and what is
  // rolled agree.
  const check = (ability: Ability) =>
    rollSecretly(
      cf,
      creature,
      `${ABILITY_NAMES[ability]} check`,
      withBonus("1d20", mod(sheet, ability)),
    );
  return (
    <ul aria-label="Abilities" className={styles.abilities}>
      {ABILITIES.map((ability) => {
        // Signed once and used twice, in the spoken name and beside the score.
        const bonus = signed(mod(sheet, ability));
        return (
          <li key={ability}>
            <button type="button" className={styles.ability} onClick={() => void check(ability)}>
              <InWords name={`Roll ${ABILITY_NAMES[ability]} check for ${name} (${bonus})`}>
                <small>{ability.toUpperCase()}</small>
                <span>
                  {sheet.abilities[ability]} <b>({bonus})</b>
                </span>
              </InWords>
            </button>
          </li>
        );
      })}
    </ul>
  );
}
