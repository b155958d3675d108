// All rows have one height. So a row's place follows from its index, nothing is ever measured row
// by row, and of a list of any length only the rows in and near the window are drawn.
import { type RefObject, useLayoutEffect, useState } from "react";
import { flushSync } from "react-dom";

/** How many rows are ready beyond each edge of the window. */
const SPARE_ROWS = 8;

type ListRef = RefObject<HTMLElement | null>;

/** Tells of each scroll of the list, or of anything around it. */
export function onScrollAround(list: ListRef, listener: () => void): () => void {
  const onScroll = ({ target }: Event) => {
    if (target instanceof Node && target.contains(list.current)) listener();
  };
  window.addEventListener("scroll", onScroll, true);
  return () => window.removeEventListener("scroll", onScroll, true);
}

/** Until the list is scrolled out at the top, there are no spare rows above. */
const rowsInReach = (rowHeight: number, top = 0) =>
  Math.ceil(innerHeight / rowHeight) + (top < 0 ? 2 * SPARE_ROWS : SPARE_ROWS / 2);

interface Needs {
  list: ListRef;
  count: number;
  /** With the gap to the next row. */
  rowHeight: number;
  held: number;
}

/**
 * The indexes to draw, in order. The `held` row is among them wherever it is: the focus is never
 * scrolled out of the page, and Tab always finds its stop.
 */
export function useDrawnRows({ list, count, rowHeight, held }: Needs): number[] {
  const [passed, setPassed] = useState(0);
  const [length, setLength] = useState(() => rowsInReach(rowHeight));

  useLayoutEffect(() => {
    const look = () => {
      const top = list.current?.getBoundingClientRect().top ?? 0;
      setPassed(Math.max(0, Math.floor(-top / rowHeight) - SPARE_ROWS));
      setLength(rowsInReach(rowHeight, top));
    };
    look();
    // Within the frame of the scroll, so that a leap shows no blank rows.
    const stop = onScrollAround(list, () => flushSync(look));
    window.addEventListener("resize", look);
    return () => {
      stop();
      window.removeEventListener("resize", look);
    };
  }, [list, rowHeight]);

  const first = Math.min(passed, Math.max(0, count - length));
  const near = Array.from({ length }, (_, offset) => first + offset);
  return [...new Set([...near, held])]
    .filter((index) => index >= 0 && index < count)
    .sort((a, b) => a - b);
}
