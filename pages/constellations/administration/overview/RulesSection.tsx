/*
 * Shows the house rules as numbered inputs that are edited together and sent by "Save rules". The
 * rows and their changes live in `useRules`; what is kept here is where the focus goes when a row
 * comes or leaves. Rows are keyed by id and numbered by position, so removing the first of three
 * renumbers the others without remounting their inputs.
 */
import { type MouseEvent, useRef } from "react";
import { Button, LinkButton } from "../../../foundation/controls/Button";
import { passFocusOn } from "../../../foundation/rows/passFocus";
import { Section } from "../../../foundation/rows/Section";
import { RULE_MAX, RULES_MAX } from "../../basics/choices";
import styles from "./overview.module.css";
import { useRules } from "./rules";
import { SaveButton } from "./SaveButton";
import { useMayEdit } from "./useSetting";

/**
 * Stands outside the component so that it stays the same function between renders. React calls a
 * changed ref callback again, so an inline one would pull the focus back to the new row at each
 * render. It is called with null when the input goes, hence the `?.`.
 */
const takeFocus = (input: HTMLElement | null) => input?.focus();

export function RulesSection() {
  const { rows, isChanged, isWritten, write, add, remove, save } = useRules();
  const mayEdit = useMayEdit();
  // Empty while the list is full, as the button isn't rendered then.
  const adds = useRef<HTMLButtonElement>(null);

  // The steps must keep this order, because the focus can only be handed on while the pressed
  // button is still in the page.
  function takeOut(id: number, { currentTarget }: MouseEvent<HTMLButtonElement>): void {
    passFocusOn(currentTarget);
    // If the focus is still on this button, no other row has taken it, as when the last rule goes;
    // then "Add a rule" gets it.
    if (document.activeElement === currentTarget) adds.current?.focus();
    remove(id);
  }

  return (
    <Section
      title="House rules"
      about="New members agree to these before they post. Leave it empty for no rules."
    >
      {rows.length > 0 && (
        <ol className={styles.rules} data-written={isWritten}>
          {rows.map(({ id, text, isNew }, at) => (
            <li key={id}>
              <span aria-hidden="true">{at + 1}</span>
              <input
                className={styles.rule}
                ref={isNew ? takeFocus : undefined}
                aria-label={`Rule ${at + 1}`}
                placeholder="Be kind. No hate, no harassment."
                autoComplete="off"
                maxLength={RULE_MAX}
                disabled={!mayEdit}
                value={text}
                onChange={({ target }) => write(id, target.value)}
              />
              {mayEdit && (
                <LinkButton
                  aria-label={`Remove rule ${at + 1}`}
                  onClick={(event) => takeOut(id, event)}
                >
                  Remove
                </LinkButton>
              )}
            </li>
          ))}
        </ol>
      )}
      {mayEdit && (
        <div tabIndex={-1} className={styles.buttons}>
          {rows.length < RULES_MAX && (
            <Button ref={adds} small look="quiet" onClick={add}>
              Add a rule
            </Button>
          )}
          <SaveButton small label="Save rules" isChanged={isChanged} save={save} />
        </div>
      )}
    </Section>
  );
}
