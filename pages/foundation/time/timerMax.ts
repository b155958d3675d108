/** A timer that is set for longer fires at once. */
export const TIMER_MAX_MS = 2 ** 31 - 1;
