// When a chat jumps to the top, the rows glide to their new places and that chat glows.
import { type RefObject, useEffect, useEffectEvent, useLayoutEffect, useRef } from "react";
import { onScrollAround } from "../../../foundation/drawnRows";
import { SPRING } from "../../../foundation/motion/entrances";
import { prefersLessMotion } from "../../../foundation/motion/lessMotion";
import { ROW_HEIGHT } from "./rowHeight";

const GLIDE_MS = 320;
const GLOW_MS = 1600;
const SCROLL_QUIET_MS = 600;
/** Jumps that follow closer than this are a burst: no eye could follow their glides. */
const BURST_MS = 150;

const GLOW = [{ opacity: 0 }, { opacity: 1, offset: 0.25 }, { opacity: 0 }];

type Ids = readonly string[];

/** A chat that is new to the list has not jumped. */
export function bumpedToTop(before: Ids | null, after: Ids): string | null {
  const [first, second] = after;
  return before && first && second && before.indexOf(first) > 0 ? first : null;
}

const chatOf = (row: Element) => row.getAttribute("data-chat") ?? "";

/** Only the rows that are drawn. */
function glide(list: HTMLElement, before: Ids, after: Ids, bumped: string): Animation[] {
  return [...list.children].flatMap((row) => {
    const id = chatOf(row);
    const [from, to] = [before.indexOf(id), after.indexOf(id)];
    if (from < 0 || from === to) return [];
    // From far below it would flash by, and overshoot by whole rows.
    const shift = Math.min((from - to) * ROW_HEIGHT, innerHeight);
    const easing = id === bumped ? SPRING : "ease-out";
    return row.animate({ translate: [`0 ${shift}px`, "0 0"] }, { duration: GLIDE_MS, easing });
  });
}

/** `ids` is empty while the list is not drawn; the order from before then stays in mind. */
export function useListGlide(
  list: RefObject<HTMLElement | null>,
  ids: Ids,
  skipGlow: string | null,
) {
  const remembered = useRef<Ids | null>(null);
  const scrolledAt = useRef(-Infinity);
  const bumpedAt = useRef(-Infinity);
  const glides = useRef<Animation[]>([]);
  const glow = useRef<Animation>(undefined);

  useEffect(
    () =>
      onScrollAround(list, () => {
        scrolledAt.current = performance.now();
      }),
    [list],
  );

  const play = useEffectEvent((after: Ids) => {
    const before = remembered.current;
    remembered.current = after;
    const bumped = bumpedToTop(before, after);
    const now = performance.now();
    const scrolling = now - scrolledAt.current < SCROLL_QUIET_MS;
    if (!list.current || !before || !bumped || scrolling || prefersLessMotion()) return;

    const inBurst = now - bumpedAt.current < BURST_MS;
    bumpedAt.current = now;
    for (const running of glides.current) running.cancel();
    glides.current = inBurst ? [] : glide(list.current, before, after, bumped);
    if (bumped === skipGlow) return;
    glow.current?.cancel();
    const row = [...list.current.children].find((each) => chatOf(each) === bumped);
    glow.current = row?.animate(GLOW, { duration: GLOW_MS, pseudoElement: "::before" });
  });

  useLayoutEffect(() => {
    if (ids.length > 0) play(ids);
  }, [ids]);
}
