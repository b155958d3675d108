import { useLayoutEffect } from "react";

/** For a screen that fills the window with a night of its own: what lies over it looks as it does, however it came. */
export function useNight(look: "sky" | "embers"): void {
  useLayoutEffect(() => {
    document.body.classList.add(look);
    return () => document.body.classList.remove(look);
  }, [look]);
}
