import { type RefObject, useLayoutEffect, useRef } from "react";

/** The first button of what has just appeared takes the focus. */
export function useFirstFocus(): RefObject<HTMLDivElement | null> {
  const ref = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => ref.current?.querySelector("button")?.focus(), []);
  return ref;
}
