import { useRef, useState } from "react";

/** One piece of work at a time: `run` does nothing while the last one is still out. */
export function useBusy() {
  const [busy, setBusy] = useState(false);
  // A second press can come before the state above is drawn.
  const running = useRef(false);

  async function run(work: () => Promise<void>): Promise<void> {
    if (running.current) return;
    running.current = true;
    setBusy(true);
    try {
      await work();
    } finally {
      running.current = false;
      setBusy(false);
    }
  }

  return [busy, run] as const;
}
