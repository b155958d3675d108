import { type RefObject, useEffectEvent, useLayoutEffect, useRef } from "react";
import { lendFocus } from "./focus";
import { addPanel } from "./stack";

/**
 * For a panel beside what the page shows, which stays usable. Escape closes it, after all that lies
 * over the page, and the focus returns to where it last came from. The ref goes on its element.
 */
export function usePanel(onClose: () => void): RefObject<HTMLElement | null> {
  const ref = useRef<HTMLElement>(null);
  const close = useEffectEvent(onClose);

  useLayoutEffect(() => {
    const element = ref.current;
    if (!element) return;
    const wayBack: HTMLElement[] = [];
    const noteWay = ({ relatedTarget: from }: FocusEvent) => {
      if (from instanceof HTMLElement && !element.contains(from)) wayBack[0] = from;
    };
    element.addEventListener("focusin", noteWay);
    const remove = addPanel({ element, onClose: () => close() });
    const giveFocusBack = lendFocus(element, wayBack);
    return () => {
      element.removeEventListener("focusin", noteWay);
      remove();
      giveFocusBack();
    };
  }, []);

  return ref;
}
