/*
 * Words how long a broadcast has run, and looks at the clock again every 20 seconds so that the
 * text moves on.
 */
import { useEffect, useState } from "react";
import { MINUTE_MS } from "../../foundation/time/zones";

const LOOK_EVERY_MS = 20_000;

/** How long somebody has been live. Two computers' clocks may differ. */
export function liveFor(startedAt: number, now: number): string {
  // Whole minutes only: 119 seconds give 1. A start that lies ahead gives a negative number and
  // reads "just started".
  const minutes = Math.floor((now - startedAt) / MINUTE_MS);
  return minutes < 1 ? "just started" : `${minutes} min`;
}

export function useLiveFor(startedAt: number): string {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), LOOK_EVERY_MS);
    return () => clearInterval(timer);
  }, []);
  return liveFor(startedAt, now);
}
