// Lets a journey pass the host's long waits. It picks timers by the time they were set for instead of
// moving a clock, so that time-outs and the socket's heartbeat, which also wait, are left alone.

/** Shorter waits are not worth skipping, and too many to keep track of. */
const SHORTEST_MS = 1000;

const pending = new Map<unknown, { ms: number; fire(): void }>();
const held = new Set<number>();

type Start = (
  work: (...args: unknown[]) => void,
  ms?: number,
  ...args: unknown[]
) => NodeJS.Timeout;

function watched(start: Start, repeats: boolean): Start {
  const startWatched: Start = (work, ms = 0, ...args) => {
    if (!(ms >= SHORTEST_MS)) return start(work, ms, ...args);
    const timer = start(() => {
      if (held.has(ms)) return;
      if (!repeats) pending.delete(timer);
      work(...args);
    }, ms);
    const fire = () => {
      if (repeats) timer.refresh();
      else clearTimeout(timer);
      work(...args);
    };
    pending.set(timer, { ms, fire });
    return timer;
  };
  // `promisify` looks for a property of the original.
  return Object.assign(startWatched, start);
}

export function watchTimers(): void {
  const { setTimeout, setInterval, clearTimeout } = globalThis;
  const clear = (timer?: NodeJS.Timeout) => {
    pending.delete(timer);
    clearTimeout(timer);
  };
  Object.assign(globalThis, {
    setTimeout: watched(setTimeout, false),
    setInterval: watched(setInterval, true),
    clearTimeout: clear,
    clearInterval: clear,
  });
}

/** From now on, a timer that is set for exactly `ms` runs out only by `skipWait`. */
export function holdWait(ms: number): void {
  held.add(ms);
}

/** Fires, now, each running timer of the host that was set for exactly `ms`. Answers how many. */
export function skipWait(ms: number): number {
  const due = [...pending].filter(([, wait]) => wait.ms === ms);
  for (const [timer, { fire }] of due) if (pending.has(timer)) fire();
  return due.length;
}
