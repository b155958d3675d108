export const SECOND_MS = 1000;
export const MINUTE_MS = 60 * SECOND_MS;
export const HOUR_MS = 60 * MINUTE_MS;
export const DAY_MS = 24 * HOUR_MS;

const UNITS = [
  [DAY_MS, "day"],
  [HOUR_MS, "hour"],
  [MINUTE_MS, "minute"],
] as const;

/** "1 hour", "7 days": the next that is no shorter. */
export function durationText(ms: number): string {
  const [size, name] = UNITS.find(([unit]) => ms >= unit) ?? [MINUTE_MS, "minute"];
  const count = Math.ceil(ms / size);
  return `${count} ${name}${count === 1 ? "" : "s"}`;
}

/** A timer that is set for longer goes off at once. */
const WAIT_MAX_MS = 2 ** 31 - 1;

export const iso = (time: number) => new Date(time).toISOString();

/** The calendar day of this machine, as year-month-day. */
export const dayOf = (time: number | string) => {
  const date = new Date(time);
  return iso(date.getTime() - date.getTimezoneOffset() * MINUTE_MS).slice(0, 10);
};

interface Alarm {
  at: number;
  work(): void;
  timer?: NodeJS.Timeout;
}

export function createClock() {
  const alarms = new Set<Alarm>();
  let last = 0;
  let pretended: number | null = null;

  function cancel(alarm: Alarm): boolean {
    clearTimeout(alarm.timer);
    return alarms.delete(alarm);
  }

  function ring(alarm: Alarm): void {
    if (cancel(alarm)) alarm.work();
  }

  function wind(alarm: Alarm): void {
    const left = Math.max(0, alarm.at - Date.now());
    const next = left > WAIT_MAX_MS ? wind : ring;
    alarm.timer = setTimeout(() => next(alarm), Math.min(left, WAIT_MAX_MS)).unref();
  }

  /** Never the same twice, so that times alone tell what came first. */
  function now(): number {
    if (pretended !== null) return pretended++;
    last = Math.max(Date.now(), last + 1);
    return last;
  }

  function at(time: string, work: () => void): () => void {
    const alarm = { at: Date.parse(time), work };
    alarms.add(alarm);
    wind(alarm);
    return () => void cancel(alarm);
  }

  return {
    /** Now, as an ISO time; with `ms`, that much later. */
    stamp: (ms = 0) => iso(now() + ms),

    /** Does the work at this ISO time, unless the returned function is called first. */
    at,

    stop(): void {
      for (const alarm of alarms) cancel(alarm);
    },

    controls: {
      /** What is done in `act` counts as done so long ago. Play a chat's past oldest first. */
      ago<Result>(ms: number, act: () => Result): Result {
        const before = pretended;
        pretended = Date.now() - ms;
        try {
          return act();
        } finally {
          pretended = before;
        }
      },

      /** As `at`, so `hurry` reaches it and it ends with the server. */
      later: (ms: number, act: () => void) => void at(iso(Date.now() + ms), act),

      /** What waits for its time happens now: scheduled messages, lanterns, status texts. */
      hurry(): void {
        for (const alarm of [...alarms].sort((one, other) => one.at - other.at)) ring(alarm);
      },
    },
  };
}

export type Clock = ReturnType<typeof createClock>;
