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
