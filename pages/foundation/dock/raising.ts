// A dock rises for whoever comes to the lower edge of the window, and goes down when they turn away.
import { flushSync } from "react-dom";
import { isWritingKey } from "../platform";

const AWAY_MS = 700;

/** In pixels. The pointer may stray so far from the bar, and down to the edge. */
const STRAY_UP = 28;
const STRAY_ASIDE = 160;

interface Store {
  /** With the small chats that are open over the dock. */
  getState: () => { isRaised: boolean; open: readonly unknown[] };
  setState: (change: { isRaised: boolean }) => void;
}

export type Raising = ReturnType<typeof createRaising>;

/** By where the bar comes to rest: it may still be rising. */
const isOver = (bar: HTMLElement, { clientX: x, clientY: y }: PointerEvent) =>
  y > bar.offsetTop - STRAY_UP &&
  x > bar.offsetLeft - STRAY_ASIDE &&
  x < bar.offsetLeft + bar.offsetWidth + STRAY_ASIDE;

/** For one dock, whose store says whether it is raised. */
export function createRaising(dock: Store) {
  let away: ReturnType<typeof setTimeout> | undefined;
  let raised: HTMLElement | undefined;
  /** The pointer is on the bar. What a press there closes gives the focus back: that is no turning away. */
  let isHeld = false;

  function raise(): void {
    clearTimeout(away);
    if (!dock.getState().isRaised) dock.setState({ isRaised: true });
  }

  /** For the pointer on the bar, whatever has kept that up until now. */
  function hold(): void {
    isHeld = true;
    raise();
  }

  /** For whoever comes by keys: a raised dock goes down again when the focus is elsewhere. */
  function enter(): void {
    flushSync(raise);
    raised?.querySelector("button")?.focus();
  }

  function lower(): void {
    clearTimeout(away);
    isHeld = false;
    dock.setState({ isRaised: false });
  }

  /** Whoever comes back in time finds it still there. */
  function lowerSoon(): void {
    clearTimeout(away);
    away = setTimeout(lower, AWAY_MS);
  }

  /**
   * Lowers a raised dock once its person has left it. The room around the bar stays that of the page: what
   * is pressed or written there is meant for the page. Gives back its end.
   */
  function followLeaving(bar: HTMLElement): () => void {
    const life = new AbortController();
    const options = { capture: true, signal: life.signal };
    const isInDock = ({ target }: Event) => bar.parentElement?.contains(target as Node) === true;
    let wasOver = false;
    raised = bar;

    function onMove(event: PointerEvent): void {
      isHeld = bar.contains(event.target as Node);
      const isHere = isOver(bar, event) || isInDock(event);
      if (isHere) clearTimeout(away);
      // It may be on its way to a chat that waits aside.
      else if (wasOver && dock.getState().open.length > 0) lowerSoon();
      else if (wasOver) lower();
      wasOver = isHere;
    }

    function onTurn(event: Event): void {
      if (!isInDock(event)) lower();
    }

    window.addEventListener("pointermove", onMove, options);
    window.addEventListener("pointerdown", onTurn, options);
    window.addEventListener("focusin", (event) => isHeld || onTurn(event), options);
    window.addEventListener("keydown", (event) => isWritingKey(event) && onTurn(event), options);
    document.documentElement.addEventListener("pointerleave", lowerSoon, { signal: life.signal });
    return () => {
      life.abort();
      clearTimeout(away);
      raised = undefined;
    };
  }

  return { raise, hold, enter, lowerSoon, followLeaving };
}
