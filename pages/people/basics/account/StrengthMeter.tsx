import { PASSWORD_RULES, STRENGTH_LABELS, strengthOf } from "./passwords";
import styles from "./StrengthMeter.module.css";

/** A bar for each rule that is met, and a word for their number. */
export function StrengthMeter({ id, password }: { id?: string; password: string }) {
  const strength = strengthOf(password);
  return (
    <p id={id} className={styles.meter} data-strength={strength} aria-hidden={password === ""}>
      {PASSWORD_RULES.map(({ id }, index) => (
        <span key={id} className={styles.bar} data-lit={index < strength} />
      ))}
      <span className={styles.word}>{STRENGTH_LABELS[strength]}</span>
    </p>
  );
}
