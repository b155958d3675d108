import { useLayoutEffect, useRef } from "react";

/**
 * For the box of buttons that are pressed again and again: each press may add a row above them, and they
 * stay under the pointer all the same.
 */
export function useSteadyPlace() {
  const ref = useRef<HTMLDivElement>(null);
  /** How far down it is, while the pointer is in it. */
  const top = useRef<number>(undefined);

  const note = () => {
    top.current = ref.current?.offsetTop;
  };
  const forget = () => {
    top.current = undefined;
  };

  useLayoutEffect(() => {
    const old = top.current;
    const panel = ref.current?.closest("[role=tabpanel]");
    if (old === undefined || !ref.current || !panel) return;
    panel.scrollTop += ref.current.offsetTop - old;
    top.current = ref.current.offsetTop;
  });
  return { ref, onPointerEnter: note, onPointerLeave: forget };
}
