/** The least time from the start of one paced load to the start of the next. */
export const PACE_MS = 500;

/**
 * Keeps a burst of reasons to reload from becoming a burst of requests. The first call loads at
 * once. All that come while that load runs, or just after it, are served by one more.
 */
export function paced(load: () => Promise<unknown>, until: AbortSignal): () => void {
  let busy = false;
  let wanted = false;

  function ask(): void {
    if (until.aborted) return;
    wanted = busy;
    if (busy) return;
    busy = true;
    const rest = new Promise((done) => setTimeout(done, PACE_MS));
    void load().finally(async () => {
      await rest;
      busy = false;
      if (wanted) ask();
    });
  }
  return ask;
}
