/** Longer than drawing takes, or a burst that waits on the drawing would pass for single values. */
const TICK_MS = 50;
/** More values than this, without a quiet tick between them, are a burst. */
const CALM_COUNT = 8;

/** Hands values on as they come; those of a burst together, once a tick, so that they draw once. */
export function gather<Value>(take: (value: Value) => void) {
  let waiting: Value[] = [];
  let count = 0;
  let countAtTick = 0;
  let tick: ReturnType<typeof setTimeout> | undefined;

  function flush(): void {
    const values = waiting;
    waiting = [];
    for (const value of values) take(value);
  }

  function endTick(): void {
    const wasQuiet = count === countAtTick;
    if (wasQuiet) count = 0;
    countAtTick = count;
    tick = wasQuiet ? undefined : setTimeout(endTick, TICK_MS);
    flush();
  }

  return {
    flush,
    push(value: Value): void {
      tick ??= setTimeout(endTick, TICK_MS);
      if (++count > CALM_COUNT) waiting.push(value);
      else take(value);
    },
    stop(): void {
      clearTimeout(tick);
      flush();
    },
  };
}
