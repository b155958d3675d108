import type { WatchReaction } from "../../../../bridge/records/Watch";
import { sessionStore } from "../../../foundation/answers/session";
import { nimbro } from "../../../foundation/bridge";

const FLIGHT_MS = 3400;
const FLYING_MAX = 24;

export interface Firefly {
  id: string;
  userId: string;
  reaction: WatchReaction;
  /** Where it starts, in percent of the width. */
  from: number;
  /** How far it drifts to the side, in pixels. */
  drift: number;
}

/** The reactions that fly over the video, the newest last. */
export const useFireflies = sessionStore<{ flying: Firefly[] }>(() => ({ flying: [] }));

const within = (least: number, most: number) => least + Math.random() * (most - least);

/** Lets the reactions of a call fly, until its end. */
export function followReactions(callId: string): () => void {
  const timers = new Set<ReturnType<typeof setTimeout>>();

  const stopListening = nimbro.onEvent((event) => {
    if (event.type !== "watch:reaction" || event.callId !== callId) return;
    const { id, userId, reaction } = event;
    const { flying } = useFireflies.getState();
    if (flying.some((each) => each.id === id)) return;
    const firefly = {
      id,
      userId,
      reaction,
      from: within(58, 90),
      drift: Math.round(within(-40, 40)),
    };
    useFireflies.setState({ flying: [...flying, firefly].slice(-FLYING_MAX) });
    const timer = setTimeout(() => {
      timers.delete(timer);
      useFireflies.setState(({ flying }) => ({
        flying: flying.filter((each) => each !== firefly),
      }));
    }, FLIGHT_MS);
    timers.add(timer);
  });

  return () => {
    stopListening();
    for (const timer of timers) clearTimeout(timer);
    useFireflies.setState({ flying: [] });
  };
}
