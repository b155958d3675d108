import {
  amount,
  anyOf,
  countUpTo,
  flag,
  id,
  listOf,
  nullable,
  number,
  oneOf,
  or,
  orNull,
  type Reader,
  shape,
  text,
  UNFIT,
  wholeListOf,
} from "../shape";

export const GAME_KINDS = ["tictactoe", "wordguess", "trivia"] as const;
export type GameKind = (typeof GAME_KINDS)[number];

export type TicTacToeMark = "X" | "O";

export interface TicTacToeGame {
  kind: "tictactoe";
  /** The players' ids; the second seat is open until somebody takes it. */
  x: string;
  o: string | null;
  turn: TicTacToeMark;
  /** Nine squares in reading order. */
  board: (TicTacToeMark | null)[];
  winner: TicTacToeMark | "draw" | null;
  /** The squares that won. */
  line: number[] | null;
}

export type LetterMark = "hit" | "near" | "miss";

export interface WordGuessGame {
  kind: "wordguess";
  maxGuesses: number;
  guesses: { userId: string; word: string; marks: LetterMark[] }[];
  solved: boolean;
  over: boolean;
  /** Told once the game is over. */
  answer?: string | null;
}

export interface TriviaQuestion {
  q: string;
  category: string;
  choices: string[];
  /** The position of the right choice; negative or absent until it is revealed. */
  answer?: number | null;
}

export interface TriviaGame {
  kind: "trivia";
  /** The one player who may reveal answers. */
  host: string;
  questions: TriviaQuestion[];
  current: number;
  picks: { userId: string; question: number; choice: number }[];
  over: boolean;
}

/** A small game that is played inside a message. Its rules are the server's. */
export type ChatGame = TicTacToeGame | WordGuessGame | TriviaGame;

export type GameMove =
  { square: number } | { word: string } | { question: number; choice: number } | { reveal: true };

const GUESSES_MAX = 20;

/** A game that can't go on is none: its message then shows as the text that stands for it. */
const playable =
  <Game>(read: Reader<Game>, isPlayable: (game: Game) => boolean): Reader<Game> =>
  (value) => {
    const game = read(value);
    return game !== UNFIT && isPlayable(game) ? game : UNFIT;
  };

const ticTacToeMark = oneOf("X", "O");

const ticTacToeGame = shape<TicTacToeGame>({
  kind: oneOf("tictactoe"),
  x: id,
  o: orNull(id),
  turn: or(ticTacToeMark, "X"),
  board: wholeListOf(orNull(ticTacToeMark)),
  winner: orNull(oneOf("X", "O", "draw")),
  line: orNull(wholeListOf(amount)),
});

const wordGuessGame = shape<WordGuessGame>({
  kind: oneOf("wordguess"),
  maxGuesses: countUpTo(GUESSES_MAX),
  guesses: listOf(
    shape({
      userId: id,
      word: text,
      marks: wholeListOf(oneOf("hit", "near", "miss")),
    }),
  ),
  solved: or(flag, false),
  over: or(flag, false),
  answer: nullable(text),
});

const triviaQuestion = shape<TriviaQuestion>({
  q: text,
  category: or(text, ""),
  choices: wholeListOf(text),
  answer: nullable(number),
});

const triviaGame = shape<TriviaGame>({
  kind: oneOf("trivia"),
  host: id,
  questions: wholeListOf(triviaQuestion),
  current: amount,
  picks: listOf(shape({ userId: id, question: amount, choice: amount })),
  over: or(flag, false),
});

export const chatGame = anyOf(
  playable(ticTacToeGame, ({ board }) => board.length === 9),
  playable(wordGuessGame, ({ maxGuesses }) => maxGuesses > 0),
  playable(triviaGame, ({ over, questions, current }) => over || current in questions),
);
