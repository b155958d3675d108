import { useCallback, useEffect, useRef, useState } from "react";

/**
 * One piece of work at a time: `run` does nothing while the last one is still out. Work that ends
 * late asks `isWanted` before it touches the screen: it is false once the component has gone, or
 * its person has left the work behind with `leave`, which makes room for the next.
 */
export function useBusy() {
  const [busy, setBusy] = useState(false);
  // A second press can come before the state above is drawn.
  const running = useRef<object>(null);

  const leave = useCallback(() => {
    running.current = null;
    setBusy(false);
  }, []);
  useEffect(() => leave, [leave]);

  async function run(work: (isWanted: () => boolean) => Promise<unknown>): Promise<void> {
    if (running.current) return;
    const turn = {};
    const isWanted = () => running.current === turn;
    running.current = turn;
    setBusy(true);
    try {
      await work(isWanted);
    } finally {
      if (isWanted()) leave();
    }
  }

  return [busy, run, leave] as const;
}
