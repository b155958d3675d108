/** Whoever has aimed at something presses it sooner. */
const REST_MS = 300;
/** A poor mouse is never still. */
const LATEST_MS = 2000;

const MOVES = ["pointermove", "pointerdown", "pointerup"] as const;

/**
 * Acts once the pointer rests: what moves the page may not move what somebody is about to press.
 * Returns its end.
 */
export function oncePointerRests(act: () => void): () => void {
  let rest: ReturnType<typeof setTimeout> | undefined;
  const latest = setTimeout(finish, LATEST_MS);

  function wait(event?: PointerEvent): void {
    clearTimeout(rest);
    if (!event?.buttons) rest = setTimeout(finish, REST_MS);
  }

  function end(): void {
    clearTimeout(rest);
    clearTimeout(latest);
    for (const move of MOVES) window.removeEventListener(move, wait, true);
  }

  function finish(): void {
    end();
    act();
  }

  for (const move of MOVES) window.addEventListener(move, wait, true);
  wait();
  return end;
}
