import { useEffect, useRef } from "react";

/**
 * A control that rests loses the focus, and a dialog that closes can't give it back. The ref's
 * control takes it at the end, unless another one has it by then: the page and a dialog around the
 * control only stand in for it. What came into sight meanwhile, such as why it failed, stays there.
 */
export function useFocusBack<Control extends HTMLElement = HTMLButtonElement>(busy: boolean) {
  const control = useRef<Control>(null);
  useEffect(() => {
    if (!busy) return;
    return () => {
      if (document.activeElement?.contains(control.current))
        control.current?.focus({ preventScroll: true });
    };
  }, [busy]);
  return control;
}
