import { useEffect, useRef } from "react";

/**
 * A button that rests loses the focus, and a dialog that closes can't give it back. The ref's
 * button takes it at the end, unless something else has it by then.
 */
export function useFocusBack(busy: boolean) {
  const button = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    if (!busy) return;
    return () => {
      if (document.activeElement === document.body) button.current?.focus();
    };
  }, [busy]);
  return button;
}
