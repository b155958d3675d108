import type { GameKind } from "../../../bridge/records/ChatGame";

export const GAME_NAMES: Record<GameKind, string> = {
  tictactoe: "Tic-tac-toe",
  wordguess: "Word guess",
  trivia: "Trivia",
};
