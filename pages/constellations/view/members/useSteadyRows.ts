import { type RefObject, useLayoutEffect, useRef } from "react";

/** Rows in sight stay where they are when others come or go above them. */
export function useSteadyRows(
  scroller: RefObject<HTMLElement | null>,
  ids: readonly string[],
  rowHeight: number,
): void {
  const before = useRef(ids);
  useLayoutEffect(() => {
    const old = before.current;
    before.current = ids;
    const box = scroller.current;
    const first = Math.floor((box?.scrollTop ?? 0) / rowHeight);
    if (!box || first === 0 || old === ids) return;
    const places = new Map(ids.map((id, place) => [id, place]));
    const placeOf = (at: number) => places.get(old[at] ?? "") ?? Number.NaN;
    // One that has gone elsewhere takes nobody along: two that stand together still have stayed.
    const stayed = old.findIndex((_, at) => at >= first && placeOf(at + 1) === placeOf(at) + 1);
    if (stayed >= 0) box.scrollTop += (placeOf(stayed) - stayed) * rowHeight;
  }, [scroller, ids, rowHeight]);
}
