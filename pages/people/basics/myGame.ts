// The game that I play: on this computer, on another of mine, or on Steam.
import { useEffect, useMemo, useState } from "react";
import type { GameState } from "../../../bridge/records/GameState";
import type { MyStatus } from "../../../bridge/records/MyStatus";
import type { GameActivity } from "../../../bridge/records/Presence";
import { useGameState } from "../../desktop/basics/gameState";
import { whileWanted } from "../../foundation/answers/lateAnswers";
import { answerOf } from "../../foundation/answers/session";
import { useMyAccount } from "./account/myAccount";
import { gameKey } from "./gameNames";
import { askMyGames } from "./playedGames";

export interface MyGame extends GameActivity {
  /** Friends see it. */
  shared: boolean;
  from: "here" | "steam" | "elsewhere";
  /** The program that was found on this computer. */
  exe: string | null;
}

/** `seen` is what the server shows friends. */
export function myGameOf(
  { activity: seen, activityFromSteam }: MyStatus,
  here: GameState | null,
): MyGame | null {
  // Steam goes on telling friends of a game that this computer keeps to itself.
  const isSteams = seen !== null && activityFromSteam;
  if (here?.supported && here.detected && (here.enabled || !isSteams)) {
    const { detected: name, enabled: shared, exe } = here;
    const since = shared && seen?.name === name ? seen.since : here.since;
    return { name, since: since ?? new Date().toISOString(), shared, from: "here", exe };
  }
  if (!seen) return null;
  return { ...seen, shared: true, from: activityFromSteam ? "steam" : "elsewhere", exe: null };
}

export function useMyGame(): MyGame | null {
  const status = useMyAccount(({ myStatus }) => myStatus);
  const here = useGameState();
  return useMemo(() => myGameOf(status, here), [status, here]);
}

/** The id of the picture that the game has in my list of games. */
export function useCover(name: string | undefined): string | null {
  const [found, setFound] = useState<{ name: string; cover: string | null }>();
  useEffect(() => {
    if (!name) return;
    return whileWanted(answerOf(askMyGames()), (answer) => {
      const games = answer?.ok ? answer.data.games : [];
      const cover = games.find(({ key }) => key === gameKey(name))?.cover ?? null;
      setFound({ name, cover });
    });
  }, [name]);
  return found && found.name === name ? found.cover : null;
}
