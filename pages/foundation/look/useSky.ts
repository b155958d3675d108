import { useLayoutEffect } from "react";

/** For a screen that is a "sky" and fills the window: what lies over it looks as it does, however it came. */
export function useSky(): void {
  useLayoutEffect(() => {
    document.body.classList.add("sky");
    return () => document.body.classList.remove("sky");
  }, []);
}
