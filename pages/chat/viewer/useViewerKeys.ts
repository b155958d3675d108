import { type RefObject, useEffect, useEffectEvent } from "react";
import type { Way } from "./stage/zoom";

interface Actions {
  go: (by: 1 | -1) => void;
  step: (way: Way) => void;
  fit: () => void;
}

/** Whatever opens above the viewer has the focus, and so its own keys. */
const hasKeys = (viewer: HTMLElement | null, { activeElement, body }: Document) =>
  activeElement === body || viewer?.contains(activeElement);

export function useViewerKeys(viewer: RefObject<HTMLElement | null>, actions: Actions): void {
  const onKeyDown = useEffectEvent((event: KeyboardEvent) => {
    // With them the keys are the window's own: they zoom the whole page.
    if (event.ctrlKey || event.metaKey || event.altKey) return;
    if (!hasKeys(viewer.current, document)) return;
    switch (event.key) {
      case "ArrowLeft":
      case "ArrowRight":
        event.preventDefault();
        return actions.go(event.key === "ArrowLeft" ? -1 : 1);
      case "+":
      case "=":
        return actions.step("in");
      case "-":
        return actions.step("out");
      case "0":
        return actions.fit();
    }
  });

  useEffect(() => {
    window.addEventListener("keydown", onKeyDown);
    return () => window.removeEventListener("keydown", onKeyDown);
  }, []);
}
