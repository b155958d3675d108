import { useEffect, useRef, useState } from "react";
import { COLUMNS } from "./spots";

/** The panel shows six rows at a time. */
const FIRST_IN_SIGHT = 6 * COLUMNS;
const LOOK_AHEAD = "200px";

/**
 * For an element around `count` items from the flat index `start` on. It has its height from the
 * start, and the browser lays out what is in it only while it is near the visible rows.
 */
export function useRows(start: number, count: number) {
  const ref = useRef<HTMLDivElement>(null);
  const [isNear, setNear] = useState(start < FIRST_IN_SIGHT);
  useEffect(() => {
    if (!ref.current) return;
    const observer = new IntersectionObserver(
      (entries) => setNear(entries.at(-1)?.isIntersecting === true),
      { scrollMargin: LOOK_AHEAD },
    );
    observer.observe(ref.current);
    return () => observer.disconnect();
  }, []);

  const style = { aspectRatio: COLUMNS / Math.ceil(count / COLUMNS) };
  return { isNear, rowsProps: { ref, style, "data-far": isNear ? undefined : "" } };
}
