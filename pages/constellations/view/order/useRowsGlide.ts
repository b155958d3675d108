import { type RefObject, useLayoutEffect, useState } from "react";
import { prefersLessMotion } from "../../../foundation/motion/lessMotion";
import { slide } from "../../../foundation/motion/slide";
import { drawnRows } from "./places";

const GLIDE_MS = 280;

type List = RefObject<HTMLElement | null>;

const topOf = (row: HTMLElement) => row.getBoundingClientRect().top;

const look = (list: List, rowsKey: string) => ({
  rowsKey,
  tops: new Map(drawnRows(list.current).map((row) => [row.dataset.row, topOf(row)])),
});

/** Rows slide to where they stand now, whenever `rowsKey` says that their order has changed. */
export function useRowsGlide(list: List, rowsKey: string): void {
  const [before, setBefore] = useState(() => look(list, rowsKey));
  // While the new order is being drawn, the page still shows the old one.
  if (before.rowsKey !== rowsKey) setBefore(look(list, rowsKey));

  useLayoutEffect(() => {
    if (prefersLessMotion()) return;
    slide(
      drawnRows(list.current),
      (row) => {
        const shift = (before.tops.get(row.dataset.row) ?? Number.NaN) - topOf(row);
        // One that is held stays with the pointer.
        const slides = Math.abs(shift) >= 1 && getComputedStyle(row).transform === "none";
        return slides ? { translate: `0 ${shift}px` } : null;
      },
      GLIDE_MS,
    );
  }, [list, before]);
}
