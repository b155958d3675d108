import type { MouseEvent } from "react";
import { LinkButton } from "../../foundation/controls/Button";
import { IconButton } from "../../foundation/controls/IconButton";
import { CloseIcon } from "../../foundation/icons/editing";
import styles from "./NewPollDialog.module.css";

export const POLL_TEXT_MAX = 120;
const [CHOICES_MIN, CHOICES_MAX] = [2, 6];

interface ChoiceDraft {
  id: number;
  text: string;
}

export const NO_CHOICES: ChoiceDraft[] = Array.from({ length: CHOICES_MIN }, (_, id) => ({
  id,
  text: "",
}));

const takeFocus = (field: HTMLInputElement | null) => field?.focus();

interface Props {
  choices: ChoiceDraft[];
  readOnly: boolean;
  onChange: (choices: ChoiceDraft[]) => void;
}

/** One line for each choice of a new poll. */
export function PollChoiceFields({ choices, readOnly, onChange }: Props) {
  const nextId = Math.max(...choices.map(({ id }) => id)) + 1;

  function remove({ currentTarget: button }: MouseEvent, gone: ChoiceDraft): void {
    const row = button.closest("li");
    // The button goes, and the focus must not go with it.
    (row?.nextElementSibling ?? row?.previousElementSibling)?.querySelector("input")?.focus();
    onChange(choices.filter((choice) => choice !== gone));
  }

  return (
    <fieldset className={styles.choices}>
      <legend>Choices</legend>
      <ol>
        {choices.map((choice, place) => {
          const label = `Choice ${place + 1}`;
          return (
            <li key={choice.id} className={styles.choice}>
              <input
                // The dialog begins at the question: only one that is added later takes the focus.
                ref={choice.id < CHOICES_MIN ? undefined : takeFocus}
                aria-label={label}
                placeholder={label}
                maxLength={POLL_TEXT_MAX}
                autoComplete="off"
                readOnly={readOnly}
                value={choice.text}
                onChange={({ target: { value: text } }) =>
                  onChange(choices.with(place, { ...choice, text }))
                }
              />
              {choices.length > CHOICES_MIN && (
                <IconButton
                  label={`Remove choice ${place + 1}`}
                  disabled={readOnly}
                  onClick={(press) => remove(press, choice)}
                >
                  <CloseIcon size={14} />
                </IconButton>
              )}
            </li>
          );
        })}
      </ol>
      {choices.length < CHOICES_MAX && (
        <LinkButton
          disabled={readOnly}
          onClick={() => onChange([...choices, { id: nextId, text: "" }])}
        >
          + Add a choice
        </LinkButton>
      )}
    </fieldset>
  );
}
