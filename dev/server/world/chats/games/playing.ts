/*
 * Starts a game as a message in a chat and applies the members' moves to it. The state lies in the
 * message's `game`, which the rules of each kind change in place or refuse by throwing. Only a
 * move that went through reaches `updated`, which tells the members.
 */
import type { ChatGame, GameKind, GameMove } from "../../../../../bridge/records/ChatGame";
import type { Message } from "../../../../../bridge/records/Message";
import type { Person } from "../../people";
import { conflict, invalid, orNotFound } from "../../refusal";
import type { World } from "../../world";
import { updated } from "../changes";
import { type Chat, chatToActIn } from "../chat";
import { post } from "../sending";
import { markSquare, newTicTacToe } from "./ticTacToe";
import { newTrivia, pickAnswer, revealAnswer } from "./trivia";
import { guessWord, newWordGuess, secretWordOf } from "./wordGuess";

const GAMES: Record<GameKind, [name: string, begin: (starterId: string) => ChatGame]> = {
  tictactoe: ["Tic-tac-toe", newTicTacToe],
  wordguess: ["Word guess", newWordGuess],
  trivia: ["Trivia", newTrivia],
};

export function startGame(world: World, me: Person, chat: Chat, kind: GameKind): Message {
  const [name, begin] = GAMES[kind];
  // The starter's id becomes X in tic-tac-toe and the host in trivia; word guess takes no notice
  // of it.
  return post(world, me, chat, { body: `🎲 started ${name}`, game: begin(me.id) });
}

export function play(world: World, me: Person, message: Message, move: GameMove): Message {
  chatToActIn(world, me, message);
  const game = orNotFound(message.game);
  // Tic-tac-toe has no `over`. Its winner is also set for a draw, so it covers every ending.
  if (game.kind === "tictactoe" ? game.winner : game.over) throw conflict("This game is over.");

  if (game.kind === "tictactoe" && "square" in move) {
    markSquare(game, me.id, move.square);
  } else if (game.kind === "wordguess" && "word" in move) {
    guessWord(game, me.id, move.word, secretWordOf(message));
  } else if (game.kind === "trivia" && "choice" in move) {
    pickAnswer(game, { userId: me.id, question: move.question, choice: move.choice });
  } else if (game.kind === "trivia" && "reveal" in move) {
    revealAnswer(game, me.id);
  } else {
    // Reached when the move's field doesn't belong to this kind, such as a `word` sent to trivia.
    throw invalid("That's no move in this game.");
  }
  return updated(world, message);
}
