import { useEffect, useRef } from "react";

/**
 * A control that rests loses the focus, and a dialog that closes can't give it back. The ref's
 * control takes it at the end, unless another one has it by then: the page and a dialog around the
 * control only stand in for it.
 */
export function useFocusBack<Control extends HTMLElement = HTMLButtonElement>(busy: boolean) {
  const control = useRef<Control>(null);
  useEffect(() => {
    if (!busy) return;
    return () => {
      if (document.activeElement?.contains(control.current)) control.current?.focus();
    };
  }, [busy]);
  return control;
}
