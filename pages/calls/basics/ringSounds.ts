// The sounds that go on until somebody does something. Their code comes with the first of them.
import { perSession } from "../../foundation/answers/session";

const loadRings = () => import("../../foundation/sounds/rings");

type Ring = "outgoing" | "ringtone";

const stops = perSession((ended) => {
  const playing = new Map<Ring, AbortController>();
  ended.addEventListener("abort", () => {
    for (const ring of playing.values()) ring.abort();
  });
  return playing;
});

/** Silences one that rings already. */
export function startRing(name: Ring): void {
  stopRing(name);
  const ring = new AbortController();
  stops().set(name, ring);
  void loadRings().then(({ startLoop }) => {
    if (!ring.signal.aborted) ring.signal.addEventListener("abort", startLoop(name));
  });
}

export const stopRing = (name: Ring) => stops().get(name)?.abort();

export const playUnanswered = () => void loadRings().then(({ playNoAnswer }) => playNoAnswer());
