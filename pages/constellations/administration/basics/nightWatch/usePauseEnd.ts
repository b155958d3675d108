import { useEffect, useState } from "react";

/** The news of a pause may come a moment before or after its end. */
const GRACE_MS = 500;
const SHOWN_MIN_MS = 1000;

/** Until when nobody may join; null once that has passed, also while the server tells nothing newer. */
export function usePauseEnd(pausedUntil: string | null): string | null {
  const [passed, setPassed] = useState<string | null>(null);
  useEffect(() => {
    if (!pausedUntil) return;
    const left = Date.parse(pausedUntil) - Date.now() + GRACE_MS;
    const timer = setTimeout(() => setPassed(pausedUntil), Math.max(SHOWN_MIN_MS, left));
    return () => clearTimeout(timer);
  }, [pausedUntil]);
  return pausedUntil === passed ? null : pausedUntil;
}
