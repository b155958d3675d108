import { useEffect, useRef } from "react";

/**
 * A button that rests loses the focus, and a dialog that closes can't give it back. The ref's
 * button takes it at the end, unless another control has it by then: the page and a dialog around the
 * button only stand in for it.
 */
export function useFocusBack(busy: boolean) {
  const button = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    if (!busy) return;
    return () => {
      if (document.activeElement?.contains(button.current)) button.current?.focus();
    };
  }, [busy]);
  return button;
}
