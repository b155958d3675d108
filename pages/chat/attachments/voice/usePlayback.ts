import { useEffect, useRef, useState } from "react";
import { playVoice, stopVoice } from "./player";

/** A play from this close to the end begins again. */
const NEAR_END = 0.1;

/** One voice message's share in the page's player. All times are in seconds. */
export function usePlayback(address: string, statedLength: number) {
  const [status, setStatus] = useState<"still" | "loading" | "playing" | "failed">("still");
  const [position, setPosition] = useState(0);
  const [length, setLength] = useState(statedLength);
  /** Whether what the player loads or plays is this message. */
  const hasPlayer = useRef(false);

  useEffect(
    () => () => {
      if (hasPlayer.current) stopVoice();
    },
    [],
  );

  function onEnd(reachedEnd: boolean) {
    hasPlayer.current = false;
    setStatus("still");
    if (reachedEnd) setPosition(0);
  }

  async function playFrom(seconds: number) {
    // First, since it ends what went before, which may be this very message.
    const started = playVoice(address, seconds, setPosition, onEnd);
    hasPlayer.current = true;
    setPosition(seconds);
    // A seek has nothing to load, and leaves the button as it is.
    setStatus(status === "playing" ? "playing" : "loading");
    try {
      const exactLength = await started;
      if (exactLength === null) return;
      setLength(exactLength);
      setStatus("playing");
    } catch {
      hasPlayer.current = false;
      setStatus("failed");
    }
  }

  function toggle() {
    if (status === "playing") stopVoice();
    else if (status !== "loading") void playFrom(position >= length - NEAR_END ? 0 : position);
  }

  function seek(seconds: number) {
    const within = Math.max(0, Math.min(length, seconds));
    if (hasPlayer.current) void playFrom(within);
    else setPosition(within);
  }

  return { status, position, length, toggle, seek };
}
