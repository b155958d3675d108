import { useLayoutEffect } from "react";

/** For a screen that fills the window with a night of its own: what lies over it looks as it does, however it came. */
export function useNight(look: "sky" | "embers"): void {
  useLayoutEffect(() => {
    document.body.classList.add(look);
    queueMicrotask(endFades);
    return () => {
      document.body.classList.remove(look);
      queueMicrotask(endFades);
    };
  }, [look]);
}

/** Controls fade into each new colour: all at once, and from night to day, that is a flash. */
function endFades(): void {
  for (const motion of document.body.getAnimations({ subtree: true })) {
    if (motion instanceof CSSTransition && /color|shadow/.test(motion.transitionProperty)) {
      motion.finish();
    }
  }
}
