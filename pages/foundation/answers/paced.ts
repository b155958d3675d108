/** The least time from the start of one paced load to the start of the next. */
export const PACE_MS = 500;

/**
 * Keeps a burst of reasons to reload from becoming a burst of requests. The first call loads at
 * once. All that come while that load runs, or just after it, are served by one more. Each ends with
 * the load that serves it.
 */
export function paced(load: () => Promise<unknown>, until: AbortSignal): () => Promise<unknown> {
  let busy: Promise<unknown> | null = null;
  let next: Promise<unknown> | null = null;

  async function start(): Promise<unknown> {
    next = null;
    if (until.aborted) return;
    const rest = new Promise((done) => setTimeout(done, PACE_MS));
    const loading = load();
    busy = Promise.allSettled([loading, rest]).then(() => {
      busy = null;
    });
    return loading;
  }
  return () => {
    if (busy) next ??= busy.then(start);
    return next ?? start();
  };
}
