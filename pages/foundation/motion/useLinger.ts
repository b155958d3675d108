import { useEffect, useState } from "react";

/** As long as a side panel takes to slide out. */
const LINGER_MS = 200;

/**
 * Keeps what has closed on screen while it leaves: draw it while `shown`, and without input while
 * `leaving`.
 */
export function useLinger(open: boolean) {
  const [last, setLast] = useState({ open, lingers: false });
  // Set while drawing, so that no frame shows the closed state in between.
  if (last.open !== open) setLast({ open, lingers: !open });

  useEffect(() => {
    if (!last.lingers) return;
    const timer = setTimeout(() => setLast((now) => ({ ...now, lingers: false })), LINGER_MS);
    return () => clearTimeout(timer);
  }, [last.lingers]);

  const leaving = !open && last.lingers;
  return { shown: open || leaving, leaving };
}
