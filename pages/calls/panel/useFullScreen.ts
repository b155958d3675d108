import { type RefObject, useEffect, useMemo, useState } from "react";

interface FullScreen {
  isOn: boolean;
  /** Whom it is for. Without anybody it shows the call as it was arranged. */
  target: string | null;
  enter: (target: string | null) => void;
  leave: () => void;
}

/** The panel as the whole screen. The system ends that too, on Escape for one. */
export function useFullScreen(panel: RefObject<HTMLElement | null>): FullScreen {
  const [isOn, setIsOn] = useState(false);
  const [target, setTarget] = useState<string | null>(null);

  useEffect(() => {
    const onChange = () => {
      const { fullscreenElement } = document;
      const isFull = fullscreenElement !== null && fullscreenElement === panel.current;
      setIsOn(isFull);
      if (!isFull) setTarget(null);
    };
    document.addEventListener("fullscreenchange", onChange);
    return () => document.removeEventListener("fullscreenchange", onChange);
  }, [panel]);

  return useMemo(
    () => ({
      isOn,
      target,
      enter(next) {
        setTarget(next);
        if (!isOn) panel.current?.requestFullscreen().catch(() => setTarget(null));
      },
      leave: () => void document.exitFullscreen().catch(() => {}),
    }),
    [isOn, target, panel],
  );
}
