import type { LevelUpPreview } from "../../rules/levelUp";
import { Section } from "../Section";
import styles from "./DoneForYou.module.css";

/** What a level brings without being asked for. */
export function DoneForYou({ preview }: { preview: LevelUpPreview }) {
  const { cls, next, newFeatures } = preview;
  return (
    <Section title="Done for you">
      <ul className={styles.list}>
        <li>
          ✓ Hit dice {next - 1} → {next} (d{cls.hitDie})
        </li>
        {cls.spellAbility && <li>✓ Spell slots from the {cls.name.toLowerCase()} table</li>}
        {newFeatures.map(({ name, text }) => (
          <li key={name} title={text}>
            ✓ New: {name}
          </li>
        ))}
        <li>✓ Attacks, saves and skills recalculated</li>
      </ul>
    </Section>
  );
}
