import { useLayoutEffect, useRef } from "react";
import type { PanZoom } from "../../../basics/map/panZoom";

const within = (least: number, value: number, most: number) =>
  Math.min(most, Math.max(least, value));

/**
 * For a group on the map: its words stay readable from afar, and grow with what is looked at closely.
 * `size` is what they have on screen then.
 */
export function useWordSize(panZoom: PanZoom, size: number) {
  const ref = useRef<SVGGElement>(null);
  useLayoutEffect(
    () =>
      panZoom.onView(({ z }) => {
        if (ref.current) ref.current.style.fontSize = `${size / within(0.45, z, 1)}px`;
      }),
    [panZoom, size],
  );
  return ref;
}
