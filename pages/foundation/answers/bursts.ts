// Events come in bursts, each of which should cost little more than a lone event.
import { PACE_MS, paced } from "./paced";
import { perSession } from "./session";

/** A beat without an event is a pause. */
const BEAT_MS = 16;
/** Events that never pause are shown this often. */
const WAIT_MAX_MS = 250;

const beat = perSession((ended) => ({
  ended,
  running: false,
  due: new Set<() => void>(),
  askedInBeat: false,
  publishedAt: 0,
}));

function runBeat(now = beat()): void {
  now.running = now.due.size > 0 && !now.ended.aborted;
  if (!now.running) return;
  setTimeout(runBeat, BEAT_MS, now);

  const waits = now.askedInBeat && performance.now() - now.publishedAt < WAIT_MAX_MS;
  now.askedInBeat = false;
  if (waits) return;
  now.publishedAt = performance.now();
  const due = [...now.due];
  now.due.clear();
  for (const publish of due) publish();
}

/**
 * Events arrive one task each, and React draws after every task that has set a store. So what events
 * change is gathered, and `publish` sets it in one step: at once after a quiet spell, else in the next
 * pause, however often it is asked. To draw more often would only hold up the events still waiting.
 */
export function publishSoon(publish: () => void): void {
  const now = beat();
  now.due.add(publish);
  now.askedInBeat = now.running;
  if (!now.running) runBeat();
}

type Load = () => Promise<unknown>;

const pacers = perSession((ended) => {
  const made = new Map<Load, () => void>();
  return (load: Load) => {
    const ask = made.get(load) ?? paced(load, ended);
    made.set(load, ask);
    return ask;
  };
});

/** For what events, the clock and the focus give reason to load anew. */
export function reload(...loads: Load[]): void {
  for (const load of loads) pacers()(load)();
}

const waiting = perSession((ended) => ({ ended, loads: new Set<Load>() }));

/** The same, once the burst that the first event belongs to has passed. */
export function reloadSoon(load: Load): void {
  const { ended, loads } = waiting();
  if (loads.has(load)) return;
  loads.add(load);
  setTimeout(() => {
    loads.delete(load);
    if (!ended.aborted) reload(load);
  }, PACE_MS);
}
