// What the host sees of the games that run on this computer.
import type { GameState } from "../../../bridge/records/GameState";
import { whileWanted } from "../../foundation/answers/lateAnswers";
import { sessionStore } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";

/** Null until the host has told it. */
export const useGameState = sessionStore<GameState | null>(() => null);

export function startGameState(): () => void {
  const show = (state: GameState | null) => useGameState.setState(state, true);
  const dropFirst = whileWanted(nimbro.games.state(), show);
  const stop = nimbro.games.onChange((state) => {
    // What is announced is newer than the answer that is still on its way.
    dropFirst();
    show(state);
  });
  return () => {
    dropFirst();
    stop();
  };
}
