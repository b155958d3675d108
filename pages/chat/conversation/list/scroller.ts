// Keeps the reader's place: at the bottom while the list follows it, else at the row in sight.
import { prefersLessMotion } from "../../../foundation/motion/lessMotion";
import { distanceToBottom, firstRowInSight, offsetShowing, offsetTo } from "./geometry";

/** This near to its bottom, the list follows it. */
const BOTTOM_BAND = 120;

export type Scroller = ReturnType<typeof createScroller>;

/** A row in sight, by its lower edge: at its top it may gain or lose a divider or a name. */
export type Place = { row: Element; bottom: number } | null;

/** `reachesEnd` says whether the bottom of the drawn rows is the end of the chat. */
export function createScroller(reachesEnd: () => boolean) {
  let list: HTMLElement | null = null;
  let following = true;
  /** The list is on its way to a place that we sent it to. */
  let gliding = false;
  let lastOffset = 0;
  let lastTop = 0;
  /** How far down what has opened above the list holds the rows of a reader further up. */
  let pushed = 0;

  const isFollowing = () => following && reachesEnd();

  function moveTo(offset: number): void {
    if (!list) return;
    list.scrollTop = offset;
    lastOffset = list.scrollTop;
  }

  /** A message that somebody is editing. */
  function editor(): Element | null {
    if (!list) return null;
    const focused = document.activeElement;
    return focused?.matches("textarea") && list.contains(focused) ? focused : null;
  }

  /** Lets go of the bottom where an open editor would be pushed out of sight. */
  function keepBottom(): void {
    if (!list || !isFollowing()) return;
    const held = editor();
    moveTo(held ? Math.min(list.scrollHeight, offsetShowing(list, held)) : list.scrollHeight);
    if (held) following = distanceToBottom(list) < BOTTOM_BAND;
  }

  /** Rows that were pushed come back when it closes. Where they stood below it already, they stay. */
  function keepSight(): void {
    if (!list) return;
    const { top } = list.getBoundingClientRect();
    pushed = gliding || isFollowing() ? 0 : pushed + top - lastTop;
    lastTop = top;
    if (pushed >= 0) return;
    moveTo(list.scrollTop + pushed);
    pushed = 0;
  }

  /** What shrinks may bring its bottom back to a list that has let go. */
  function onResize(): void {
    keepSight();
    if (list && !gliding && reachesEnd()) following ||= distanceToBottom(list) <= 1;
    keepBottom();
  }

  /** Only moving up lets go of the bottom: content that grows and a box that shrinks do not. */
  function readOffset(): void {
    if (!list) return;
    const moved = list.scrollTop - lastOffset;
    if (moved === 0) return;
    lastOffset = list.scrollTop;
    const distance = distanceToBottom(list);
    if (!reachesEnd()) following = false;
    else if (distance <= 1 && !gliding) following = true;
    else if (moved < 0) following &&= distance < BOTTOM_BAND;
    else following ||= distance < BOTTOM_BAND;
  }

  function glideTo(top: number): void {
    if (!list || Math.abs(top - list.scrollTop) < 1) return;
    gliding = true;
    list.scrollTo({ top, behavior: prefersLessMotion() ? "instant" : "smooth" });
  }

  return {
    list: () => list,
    isFollowing,
    /** It follows its bottom however much comes. */
    followsFreely: () => isFollowing() && !editor(),
    isGliding: () => gliding,
    readOffset,

    attach(element: HTMLElement): () => void {
      list = element;
      const sizes = new ResizeObserver(onResize);
      for (const box of [element, ...element.children]) sizes.observe(box);
      return () => {
        sizes.disconnect();
        list = null;
      };
    },

    /** Just before the rows change. */
    notePlace(): Place {
      readOffset();
      const row = list && !isFollowing() && firstRowInSight(list);
      return row ? { row, bottom: row.getBoundingClientRect().bottom } : null;
    },

    /** Before the changed rows are painted. The browser's own anchoring fails at the very top. */
    keepPlace(place: Place): void {
      keepBottom();
      if (isFollowing() || !list || !place?.row.isConnected) return;
      const shift = place.row.getBoundingClientRect().bottom - place.bottom;
      if (Math.abs(shift) >= 1) moveTo(list.scrollTop + shift);
      else lastOffset = list.scrollTop;
    },

    toBottom({ smooth }: { smooth: boolean }): void {
      following = true;
      if (list && smooth) glideTo(list.scrollHeight - list.clientHeight);
      else keepBottom();
    },

    /** `above` is the share of the free room that is to lie above the row. */
    bring(row: Element, { smooth, above }: { smooth: boolean; above: number }): void {
      if (!list) return;
      const offset = offsetTo(list, row, above);
      following = reachesEnd() && list.scrollHeight - list.clientHeight - offset <= 1;
      if (smooth) glideTo(offset);
      else moveTo(offset);
    },

    endGlide(): void {
      gliding = false;
    },
  };
}
