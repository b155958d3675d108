// Events arrive one task each, and React draws after every task that has set a store. So what
// events change is gathered, and a burst sets each store once per beat.
import { perSession } from "./session";

export const BEAT_MS = 32;

const beat = perSession((ended) => ({ ended, running: false, due: new Set<() => void>() }));

function runBeat(now = beat()): void {
  const due = [...now.due];
  now.due.clear();
  now.running = due.length > 0 && !now.ended.aborted;
  if (!now.running) return;
  setTimeout(runBeat, BEAT_MS, now);
  for (const publish of due) publish();
}

/** Runs `publish` at once after a quiet spell; else with the next beat, however often it is asked. */
export function publishSoon(publish: () => void): void {
  beat().due.add(publish);
  if (!beat().running) runBeat();
}
