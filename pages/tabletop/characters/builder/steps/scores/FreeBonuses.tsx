/*
 * Draws a chip for each ability that the species leaves open to a free +1, and writes the choice
 * into the same build.bonus the backgrounds use.
 */
import { ABILITIES, ABILITY_NAMES } from "../../../../rules/vocabulary";
import { Chip } from "../../../../table/Chip";
import look from "../../parts/look.module.css";
import type { WorkedStepProps } from "../../workOut";
import { withFree } from "./changes";
import styles from "./FreeBonuses.module.css";

/** What some species let their player choose, by the rules of 2014. */
export function FreeBonuses({ data, build: { bonus }, set, worked: { species } }: WorkedStepProps) {
  // False under other rules and undefined without a species or such a choice; either way nothing
  // is drawn.
  const choice = data.rules === "2014" && species?.bonusChoice;
  if (!choice) return null;
  // withFree settles both what a chip may do and what it does. No result disables the chip, and in
  // the update, which reads the newest bonus, it leaves the bonus as it was.
  const { count, except } = choice;
  return (
    <section aria-label="Free bonuses" className={look.box}>
      <p>{species.name}: +1 to two other abilities</p>
      <div className={styles.chips}>
        {ABILITIES.filter((ability) => !except.includes(ability)).map((ability) => (
          <Chip
            key={ability}
            isOn={bonus[ability] === 1}
            disabled={!withFree(bonus, ability, count)}
            onClick={() =>
              set(({ bonus }) => ({ bonus: withFree(bonus, ability, count) ?? bonus }))
            }
          >
            {ABILITY_NAMES[ability]}
          </Chip>
        ))}
      </div>
    </section>
  );
}
