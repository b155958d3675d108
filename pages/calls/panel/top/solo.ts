// The server ends a group's call in which one person has been alone for minutes.
import { useEffect, useState } from "react";
import type { CallState } from "../../basics/records";
import { isInCall } from "../../basics/rules";
import { callDuration } from "../../tiles/CallTimer";

const SOLO_WARN_MS = 60_000;

export const soloEnd = ({ current }: CallState) =>
  current?.chat.kind === "group" && isInCall(current) ? (current.call?.soloEndsAt ?? null) : null;

/** What is left of the last minute, as "0:42". */
export function soloCountdown(endsAt: string | null, now: number): string | null {
  const left = Date.parse(endsAt ?? "") - now;
  return left <= SOLO_WARN_MS ? callDuration(Math.ceil(left / 1000)) : null;
}

/** Whether the last minute has begun. */
export function useSoloSoon(endsAt: string | null): boolean {
  const [soonFor, setSoonFor] = useState<string | null>(null);
  useEffect(() => {
    if (!endsAt) return;
    const wait = Date.parse(endsAt) - SOLO_WARN_MS - Date.now();
    const timer = setTimeout(() => setSoonFor(endsAt), wait);
    return () => clearTimeout(timer);
  }, [endsAt]);
  return endsAt !== null && soonFor === endsAt;
}
