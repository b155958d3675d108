import { type RefObject, useLayoutEffect, useRef } from "react";
import { passFocusUp } from "../../../foundation/rows/passFocus";

/** For what can go while it has the focus: the keyboard then goes on from what is around it. */
export function useFocusUpAtEnd<Box extends HTMLElement>(): RefObject<Box | null> {
  const box = useRef<Box>(null);
  useLayoutEffect(() => {
    const { current } = box;
    return () => {
      if (current?.contains(document.activeElement)) passFocusUp(current);
    };
  }, []);
  return box;
}
