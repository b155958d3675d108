const TICK_MS = 50;
/** Longer than drawing takes, or a burst that waits on the drawing would pass for single values. */
const PAUSE_MS = 100;
/** More values than this, without a pause between them, are a burst. */
const CALM_COUNT = 8;

/** Hands values on as they come; those of a burst together, once a tick, so that they draw once. */
export function gather<Value>(take: (value: Value) => void) {
  const waiting: Value[] = [];
  let count = 0;
  let busyAt = -Infinity;
  let tick: ReturnType<typeof setTimeout> | undefined;

  function flush(): void {
    clearTimeout(tick);
    tick = undefined;
    for (const value of waiting.splice(0)) take(value);
  }

  return {
    flush,
    push(value: Value): void {
      const now = performance.now();
      if (waiting.length === 0 && now - busyAt > PAUSE_MS) count = 0;
      busyAt = now;
      waiting.push(value);
      if (++count <= CALM_COUNT) flush();
      else tick ??= setTimeout(flush, TICK_MS);
    },
  };
}
