import { vi } from "vitest";

/** Waits for what takes its time on a real clock, and takes more of it on a busy machine. */
export const until = (check: () => unknown) => vi.waitFor(check, { timeout: 15_000, interval: 20 });
