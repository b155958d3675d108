import type { ChatGame, GameMove } from "../../../../bridge/records/ChatGame";

/** Whether this state of a game knows of the move that I made in an earlier one. */
export function hasMove(game: ChatGame, meId: string, move: GameMove, earlier: ChatGame): boolean {
  if (game.kind === "tictactoe") return "square" in move && game.board[move.square] !== null;
  if (game.kind === "wordguess") {
    return game.guesses.some(
      ({ userId, word }) => userId === meId && "word" in move && word === move.word,
    );
  }
  if ("question" in move) {
    return game.picks.some(({ userId, question }) => userId === meId && question === move.question);
  }
  return game.over || (earlier.kind === "trivia" && game.current > earlier.current);
}
