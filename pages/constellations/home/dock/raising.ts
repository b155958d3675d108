// The dock rises for whoever comes to the lower edge of the window, and goes down when they turn away.
import { isWritingKey } from "../../../foundation/platform";
import { useMiniChats } from "../../basics/miniChats";

const AWAY_MS = 700;

/** In pixels. The pointer may stray so far from the bar, and down to the edge. */
const STRAY_UP = 28;
const STRAY_ASIDE = 160;

let away: ReturnType<typeof setTimeout> | undefined;

export function raise(): void {
  clearTimeout(away);
  if (!useMiniChats.getState().isRaised) useMiniChats.setState({ isRaised: true });
}

function lower(): void {
  clearTimeout(away);
  useMiniChats.setState({ isRaised: false });
}

/** Whoever comes back in time finds it still there. */
export function lowerSoon(): void {
  clearTimeout(away);
  away = setTimeout(lower, AWAY_MS);
}

/** By where the bar comes to rest: it may still be rising. */
const isOver = (bar: HTMLElement, { clientX: x, clientY: y }: PointerEvent) =>
  y > bar.offsetTop - STRAY_UP &&
  x > bar.offsetLeft - STRAY_ASIDE &&
  x < bar.offsetLeft + bar.offsetWidth + STRAY_ASIDE;

/**
 * Lowers a raised dock once its person has left it. The room around the bar stays that of the page: what
 * is pressed or written there is meant for the page. Gives back its end.
 */
export function followLeaving(bar: HTMLElement): () => void {
  const life = new AbortController();
  const options = { capture: true, signal: life.signal };
  let wasOver = false;

  function onMove(event: PointerEvent): void {
    const isHere = isOver(bar, event);
    if (isHere) clearTimeout(away);
    else if (wasOver) lower();
    wasOver = isHere;
  }

  function onTurn({ target }: Event): void {
    if (!bar.parentElement?.contains(target as Node)) lower();
  }

  window.addEventListener("pointermove", onMove, options);
  window.addEventListener("pointerdown", onTurn, options);
  window.addEventListener("focusin", onTurn, options);
  window.addEventListener("keydown", (event) => isWritingKey(event) && onTurn(event), options);
  document.documentElement.addEventListener("pointerleave", lowerSoon, { signal: life.signal });
  return () => {
    life.abort();
    clearTimeout(away);
  };
}
