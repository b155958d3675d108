import { type RefObject, useLayoutEffect, useRef, useState } from "react";
import { lendFocus, wayBackFromHere } from "../../foundation/layers/focus";

/**
 * For what is no layer, such as a card over the map, since the table has Escape: when it goes with the focus in
 * it, the keyboard goes on from where it came from.
 */
export function useWayBack<Box extends HTMLElement>(): RefObject<Box | null> {
  const ref = useRef<Box>(null);
  const [wayBack] = useState(wayBackFromHere);
  useLayoutEffect(() => (ref.current ? lendFocus(ref.current, wayBack) : undefined), [wayBack]);
  return ref;
}
