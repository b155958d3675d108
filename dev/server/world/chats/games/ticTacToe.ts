/*
 * Keeps the board and the turns of tic-tac-toe. A mark is checked in full before anything changes,
 * so a refused one leaves the game as it was.
 */
import type { TicTacToeGame } from "../../../../../bridge/records/ChatGame";
import { conflict, invalid } from "../../refusal";

const LINES = ["012", "345", "678", "036", "147", "258", "048", "246"].map((line) =>
  [...line].map(Number),
);

export const newTicTacToe = (x: string): TicTacToeGame => ({
  kind: "tictactoe",
  x,
  o: null,
  turn: "X",
  board: Array(9).fill(null),
  winner: null,
  line: null,
});

/** Whoever makes O's first move takes that seat. */
export function markSquare(game: TicTacToeGame, userId: string, square: number): void {
  const { turn, board, x, o } = game;
  // While `o` is null, `o ?? userId` is the player's own id, so anybody but X passes.
  const hasTurn = turn === "X" ? userId === x : userId !== x && userId === (o ?? userId);
  if (!hasTurn) throw conflict("It's not your turn.");
  // A square off the board, such as 9, reads as undefined and is refused too.
  if (board[square] !== null) throw invalid("Pick an empty square.");

  board[square] = turn;
  if (turn === "O") game.o = userId;
  game.turn = turn === "X" ? "O" : "X";
  // Lines come before the draw, so a ninth mark that completes one wins.
  game.line = LINES.find((line) => line.every((each) => board[each] === turn)) ?? null;
  if (game.line) game.winner = turn;
  else if (board.every(Boolean)) game.winner = "draw";
}
