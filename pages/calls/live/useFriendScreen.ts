/*
 * Joins a friend's broadcast and turns its course into a single `Watched` state. For each friend
 * and turn the hook starts `watch`, which asks the bridge for a way in, connects, and reports each
 * screen through `show` until the connection ends or fails.
 */
import { useEffect, useState } from "react";
import { answerOf } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import type { FriendScreen } from "../basics/media/screen/watchBroadcast";

export type Watched =
  | { phase: "joining" | "ended" }
  | { phase: "problem"; problem: string }
  | ({ phase: "waiting" | "watching" } & Pick<FriendScreen, "picture" | "sounds">);

export const isOver = ({ phase }: Watched) => phase === "ended" || phase === "problem";

const NOT_CONNECTED = "Couldn't connect to the broadcast. Check your connection and try again.";

/**
 * A picture outweighs `isAlone`. "ended" is not final here, as a later screen may bring a picture.
 */
const phaseOf = ({ picture, isAlone }: FriendScreen) => {
  if (picture) return "watching";
  return isAlone ? "ended" : "waiting";
};

async function watch(friendId: string, left: AbortSignal, show: (watched: Watched) => void) {
  const answer = await answerOf(nimbro.broadcasts.watch(friendId));
  if (!answer || left.aborted) return;
  if (!answer.ok) {
    const { error, message } = answer;
    return show(
      error === "not_found" ? { phase: "ended" } : { phase: "problem", problem: message },
    );
  }
  try {
    // Loaded only when somebody watches. If loading fails, that reads as a failed connection too.
    const { watchBroadcast } = await import("../basics/media/screen/watchBroadcast");
    await watchBroadcast(answer.data, friendId, left, (screen) =>
      show({ phase: phaseOf(screen), ...screen }),
    );
    show({ phase: "ended" });
  } catch {
    show({ phase: "problem", problem: NOT_CONNECTED });
  }
}

/** What a friend's broadcast shows. Each new `turn` joins anew. */
export function useFriendScreen(friendId: string, turn: number): Watched {
  const [watched, setWatched] = useState<Watched>({ phase: "joining" });
  useEffect(() => {
    const left = new AbortController();
    const show = (next: Watched) => {
      // A late report from the friend or turn before must not overwrite the present one.
      if (!left.signal.aborted) setWatched(next);
    };
    // Clears the old end or problem. On turn 0 the state begins as "joining" anyway.
    if (turn > 0) show({ phase: "joining" });
    void watch(friendId, left.signal, show);
    return () => left.abort();
  }, [friendId, turn]);
  return watched;
}
