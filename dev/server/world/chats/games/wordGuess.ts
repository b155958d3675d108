import type { LetterMark, WordGuessGame } from "../../../../../bridge/records/ChatGame";
import type { Message } from "../../../../../bridge/records/Message";
import { invalid } from "../../refusal";

const GUESSES_MAX = 6;
const WORDS = "EMBER GLEAM NIGHT SPARK CLOUD RIVER MAPLE HONEY BLOOM OTTER COMET FLINT".split(" ");

/** Follows from the message's id, so that it need not be kept where members would get it. */
export const secretWordOf = ({ id }: Message) =>
  WORDS[Number.parseInt(id.slice(0, 8), 16) % WORDS.length] ?? "";

export const newWordGuess = (): WordGuessGame => ({
  kind: "wordguess",
  maxGuesses: GUESSES_MAX,
  guesses: [],
  solved: false,
  over: false,
});

/** Each letter of the answer marks one letter of the guess, and those in their place go first. */
export function marksOf(word: string, answer: string): LetterMark[] {
  const spare = [...answer].filter((letter, index) => letter !== word[index]);
  return [...word].map((letter, index) => {
    if (letter === answer[index]) return "hit";
    if (!spare.includes(letter)) return "miss";
    spare.splice(spare.indexOf(letter), 1);
    return "near";
  });
}

export function guessWord(
  game: WordGuessGame,
  userId: string,
  given: string,
  answer: string,
): void {
  const word = given.toUpperCase();
  if (!/^[A-Z]{5}$/.test(word)) throw invalid("Guess a five-letter word.");
  if (game.guesses.some((guess) => guess.word === word))
    throw invalid("That word was tried already.");
  game.guesses.push({ userId, word, marks: marksOf(word, answer) });
  game.solved = word === answer;
  game.over = game.solved || game.guesses.length === game.maxGuesses;
  if (game.over) game.answer = answer;
}
