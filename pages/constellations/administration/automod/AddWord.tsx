/*
 * Shows a button that opens a one-field form for blocking a word, and keeps that form open so that
 * several words can follow each other. What is typed lives in a draft, passes through
 * `cleanBlockedWord` and goes to `changeAutomod` unless it is on the list already. The field
 * empties without waiting for the answer, and a word that fails to be saved comes back if nothing
 * else has been typed since. Escape closes the form and returns the focus to the button, while
 * leaving a blank field only closes it.
 */
import { type RefObject, type SubmitEvent, useEffect, useRef, useState } from "react";
import { useDraft } from "../../../foundation/answers/drafts";
import { Button } from "../../../foundation/controls/Button";
import { Hinted } from "../../../foundation/controls/Hint";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import { useHere } from "../../basics/here";
import { pressEnds } from "../basics/pressEnds";
import { changeAutomod } from "./automod";
import styles from "./BlockedWords.module.css";
import { BLOCKED_WORD_MAX, cleanBlockedWord } from "./choices";

interface Props {
  /** Those that are blocked already. */
  words: readonly string[];
}

export function AddWord({
  opener,
  words,
}: Props & { opener: RefObject<HTMLButtonElement | null> }) {
  const [isOpen, setOpen] = useState(false);

  // The field that has the focus goes away with the form, so the focus is handed to the button
  // here.
  function onEscape(): void {
    setOpen(false);
    opener.current?.focus();
  }

  return (
    <>
      <button
        ref={opener}
        type="button"
        className={styles.add}
        aria-expanded={isOpen}
        // The field keeps the focus when it is open already.
        onMouseDown={(event) => event.preventDefault()}
        onClick={() => setOpen(true)}
      >
        + Add a word
      </button>
      {isOpen && <WordForm words={words} onEscape={onEscape} onLeave={() => setOpen(false)} />}
    </>
  );
}

interface FormProps extends Props {
  onEscape: () => void;
  /** Somebody goes elsewhere, and has written nothing. */
  onLeave: () => void;
}

/** Stays open for the next word. */
function WordForm({ words, onEscape, onLeave }: FormProps) {
  const { constellationId } = useHere();
  const { fields, change, whileSending } = useDraft(
    { typed: "" },
    `blocked word of ${constellationId}`,
  );
  const { typed } = fields;
  const [isRefused, setRefused] = useState(false);
  const field = useRef<HTMLInputElement>(null);
  const isBlank = !typed.trim();
  useEffect(() => field.current?.focus(), []);

  function write(text: string): void {
    change({ typed: text });
    setRefused(false);
  }

  function add(event: SubmitEvent): void {
    event.preventDefault();
    field.current?.focus();
    const word = cleanBlockedWord(typed);
    // The text stays in the field with the error above it, so that it can be corrected: "f*" has
    // only one letter and ends up here.
    if (!word) {
      setRefused(true);
      return;
    }
    // A word that is blocked already is not sent, yet the field empties as if it had been added: "
    // NEWT" becomes "newt" and needs no request.
    if (!words.includes(word)) void block(word);
    // What is typed from now on is the next word.
    write("");
  }

  async function block(word: string): Promise<void> {
    // Works on `old` and not on the `words` prop, since an earlier change may have altered the
    // list meanwhile. Filtering first keeps the word from being there twice.
    const isBlocked = await whileSending(
      changeAutomod(constellationId, (old) => ({
        words: [...old.words.filter((each) => each !== word), word],
        wordsOn: true,
      })),
    );
    // `typed` is still the text from the moment of adding, so it returns as it was written. A next
    // word that has been started wins over it.
    if (!isBlocked) change((now) => ({ typed: now.typed || typed }));
  }

  return (
    <form className={styles.form} onSubmit={add}>
      <OnEscape onEscape={onEscape} />
      <Hinted
        aloud
        error={isRefused ? "At least 2 letters, up to 40 characters. Use * for any letters." : ""}
      >
        {(marks) => (
          <div>
            <input
              ref={field}
              className={styles.field}
              aria-label="A word or phrase to block"
              placeholder="word or phrase"
              autoComplete="off"
              maxLength={BLOCKED_WORD_MAX}
              data-written={!isBlank}
              value={typed}
              onChange={({ target }) => write(target.value)}
              onBlur={({ relatedTarget }) => {
                // Without a new place for the focus, the window has only lost it for now.
                if (isBlank && relatedTarget) void pressEnds().then(onLeave);
              }}
              {...marks}
            />
            <Button small type="submit" disabled={isBlank}>
              Add
            </Button>
          </div>
        )}
      </Hinted>
    </form>
  );
}
