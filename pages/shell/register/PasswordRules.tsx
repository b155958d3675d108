/*
 * Lists the password rules, each with a tick once the password meets it; the id lets the password
 * field point to the list as its description.
 */
import { CheckIcon } from "../../foundation/icons/forms";
import { PASSWORD_RULES } from "../../people/basics/account/passwords";
import { CircleIcon } from "../icons";
import styles from "./PasswordRules.module.css";

export function PasswordRules({ id, password }: { id: string; password: string }) {
  return (
    <ul id={id} className={styles.rules}>
      {PASSWORD_RULES.map((rule) => {
        // Needs patterns without the g flag, whose lastIndex would carry over between renders.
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
