import { type RefObject, useEffect, useRef, useState } from "react";
import { useAfterChange } from "./useAfterChange";

const HIDE_AFTER_MS = 3000;
const FIRST_SHOW_MS = 5000;

const MOVES = ["mousemove", "mousedown", "wheel"] as const;

interface Given {
  /** Whether the controls lie over the picture, and may go. */
  enabled: boolean;
  /** Something keeps them in sight. */
  held?: boolean;
  /** When this changes, they show again. */
  news?: string;
}

/** Whether the controls are out of sight. While the mouse rests, the picture is seen whole. */
export function useFading(box: RefObject<HTMLElement | null>, given: Given): boolean {
  const { enabled, held = false, news } = given;
  const [idle, setIdle] = useState(false);
  const wake = useRef<() => void>(undefined);

  useEffect(() => {
    const element = box.current;
    if (!enabled || !element) return;
    let timer: ReturnType<typeof setTimeout>;
    const showFor = (ms: number) => {
      clearTimeout(timer);
      setIdle(false);
      timer = setTimeout(() => setIdle(true), ms);
    };
    const onMove = () => showFor(HIDE_AFTER_MS);
    const onKeyDown = () => {
      if (document.fullscreenElement === element) onMove();
    };
    wake.current = onMove;
    showFor(FIRST_SHOW_MS);
    for (const move of MOVES) element.addEventListener(move, onMove, { passive: true });
    document.addEventListener("keydown", onKeyDown);
    return () => {
      wake.current = undefined;
      clearTimeout(timer);
      setIdle(false);
      for (const move of MOVES) element.removeEventListener(move, onMove);
      document.removeEventListener("keydown", onKeyDown);
    };
  }, [enabled, box]);

  useAfterChange(held ? null : news, () => {
    if (held) return;
    wake.current?.();
    // In the next turn too: the effect above may only now begin.
    setTimeout(() => wake.current?.());
  });

  return enabled && idle && !held;
}
