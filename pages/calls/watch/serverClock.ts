const OFFSET_LASTS_MS = 60_000;

/** An estimate of the time on the server's clock, in milliseconds since 1970. */
export function createServerClock() {
  let offset: number | null = null;
  let takenAt = 0;
  return {
    /** A time that has just come; with an answer, also when it was asked for. */
    note(serverNow: number, askedAt = Date.now()): void {
      const now = Date.now();
      const guess = serverNow - (askedAt + now) / 2;
      // What was long on its way makes the server's clock look behind.
      const isBetter = offset === null || guess > offset || now - takenAt > OFFSET_LASTS_MS;
      if (!isBetter) return;
      offset = guess;
      takenAt = now;
    },
    now: () => Date.now() + (offset ?? 0),
  };
}
