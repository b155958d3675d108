import { type ChangeEvent, type SubmitEvent, useRef, useState } from "react";
import type { WordGuessGame } from "../../../../bridge/records/ChatGame";
import { Button } from "../../../foundation/controls/Button";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import type { Playing } from "./moves";
import { usePlayerName } from "./players";
import styles from "./WordGuessView.module.css";

const WORD_LENGTH = 5;

const lettersOf = (text: string) => text.replace(/[^a-z]/gi, "").toUpperCase();

export function WordGuessView({ game, canAct, sent, play }: Playing<WordGuessGame>) {
  const { maxGuesses, guesses, over } = game;
  const [first] = useState(guesses.length);
  return (
    <>
      <ol className={styles.rows} aria-label="Guesses so far">
        {Array.from(Array(maxGuesses).keys(), (place) => {
          const guess = guesses[place];
          return guess ? (
            <Guess key={place} guess={guess} isNew={place >= first} />
          ) : (
            <EmptyRow key={place} />
          );
        })}
      </ol>
      {over && <Outcome game={game} />}
      {!over && canAct && <GuessForm sent={sent} play={play} />}
      {!over && (
        <p className={styles.left}>
          {maxGuesses - guesses.length} of {maxGuesses} guesses left · anyone can guess
        </p>
      )}
    </>
  );
}

const EmptyRow = () => (
  <li className={styles.row} aria-hidden="true">
    {Array.from(Array(WORD_LENGTH).keys(), (place) => (
      <span key={place} className={styles.tile} />
    ))}
  </li>
);

function Guess({ guess, isNew }: { guess: WordGuessGame["guesses"][number]; isNew: boolean }) {
  const { userId, word, marks } = guess;
  const name = usePlayerName(userId);
  return (
    <li className={styles.row} title={`${name} guessed ${word}`} data-new={isNew || undefined}>
      {Array.from([...word].entries(), ([place, letter]) => (
        <span
          key={place}
          className={styles.tile}
          role="img"
          aria-label={`${letter}, ${marks[place]}`}
          data-mark={marks[place]}
        >
          {letter}
        </span>
      ))}
      <bdi className={styles.name}>
        <EmojiText text={name} />
      </bdi>
    </li>
  );
}

function Outcome({ game: { solved, guesses, answer } }: { game: WordGuessGame }) {
  const name = usePlayerName(guesses.at(-1)?.userId ?? null);
  return (
    <p className={styles.outcome} role="status">
      <EmojiText
        text={
          solved
            ? `${name} got it in ${guesses.length}! 🎉`
            : `Out of guesses. The word was ${answer ?? "…"}.`
        }
      />
    </p>
  );
}

function GuessForm({ sent, play }: Pick<Playing<WordGuessGame>, "sent" | "play">) {
  const [word, setWord] = useState("");
  const field = useRef<HTMLInputElement>(null);

  function submit(event: SubmitEvent): void {
    event.preventDefault();
    // The button is about to rest, and would drop the focus.
    field.current?.focus();
    // What was typed since stays.
    play({ word }, () => setWord((now) => (now === word ? "" : now)));
  }

  function change({ target }: ChangeEvent<HTMLInputElement>): void {
    const caret = lettersOf(target.value.slice(0, target.selectionStart ?? WORD_LENGTH)).length;
    target.value = lettersOf(target.value);
    // Else a letter that is mended in the middle would send the cursor to the end.
    target.setSelectionRange(caret, caret);
    setWord(target.value);
  }

  return (
    <form className={styles.form} onSubmit={submit}>
      <input
        ref={field}
        className={styles.field}
        aria-label="Your five-letter guess"
        placeholder="Your guess"
        maxLength={WORD_LENGTH}
        spellCheck={false}
        autoComplete="off"
        value={word}
        onChange={change}
      />
      <Button type="submit" disabled={word.length !== WORD_LENGTH || !!sent} aria-busy={!!sent}>
        Guess
      </Button>
    </form>
  );
}
