/*
 * Shows how good a password is in two ways: a meter with bars and a word, and a list that ticks
 * off each rule. Both work from the password alone and keep no state.
 */
import { CheckIcon } from "../../foundation/icons/forms";
import { PASSWORD_RULES, STRENGTH_LABELS, strengthOf } from "../../people/basics/passwords";
import { CircleIcon } from "../icons";
import styles from "./PasswordStrength.module.css";

/** A bar for each rule that is met, and a word for their number. */
export function StrengthMeter({ password }: { password: string }) {
  // Bars light from the first one on by count, not by rule: a strength of 2 lights indexes 0 and
  // 1, whichever rules are met.
  const strength = strengthOf(password);
  return (
    <p className={styles.meter} data-strength={strength} aria-hidden={password === ""}>
      {PASSWORD_RULES.map(({ id }, index) => (
        <span key={id} className={styles.bar} data-lit={index < strength} />
      ))}
      <span className={styles.word}>{STRENGTH_LABELS[strength]}</span>
    </p>
  );
}

export function PasswordRules({ id, password }: { id: string; password: string }) {
  return (
    <ul id={id} className={styles.rules}>
      {PASSWORD_RULES.map((rule) => {
        // The icon and data-met both come from this one test, so they can't disagree.
        const met = rule.pattern.test(password);
        return (
          <li key={rule.id} data-met={met}>
            {met ? <CheckIcon size={14} /> : <CircleIcon size={14} />}
            {rule.label}
            {!rule.required && <span className={styles.onlyReadOut}> (optional)</span>}
          </li>
        );
      })}
    </ul>
  );
}
