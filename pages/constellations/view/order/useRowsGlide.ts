import { type RefObject, useLayoutEffect, useState } from "react";
import { prefersLessMotion } from "../../../foundation/motion/lessMotion";
import { slide } from "../../../foundation/motion/slide";
import { type Rows, sameRows } from "../../basics/nebulas/order";
import { drawnRows } from "./places";

const GLIDE_MS = 280;

type List = RefObject<HTMLElement | null>;

const topOf = (row: HTMLElement) => row.getBoundingClientRect().top;

const look = (list: List, rows: Rows) => ({
  rows,
  tops: new Map(drawnRows(list.current).map((row) => [row.dataset.row, topOf(row)])),
});

/** Rows slide to where they stand now, whenever their order has changed. */
export function useRowsGlide(list: List, rows: Rows): void {
  const [before, setBefore] = useState(() => look(list, rows));
  // While the new order is being drawn, the page still shows the old one.
  if (!sameRows(before.rows, rows)) setBefore(look(list, rows));

  useLayoutEffect(() => {
    if (prefersLessMotion()) return;
    slide(
      drawnRows(list.current),
      (row) => {
        const shift = (before.tops.get(row.dataset.row) ?? Number.NaN) - topOf(row);
        // One that is held stays with the pointer.
        const slides = Math.abs(shift) >= 1 && getComputedStyle(row).translate === "none";
        return slides ? { translate: `0 ${shift}px` } : null;
      },
      GLIDE_MS,
    );
  }, [list, before]);
}
