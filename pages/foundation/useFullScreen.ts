import { type RefObject, useEffect, useMemo, useState, useSyncExternalStore } from "react";

function subscribe(listener: () => void): () => void {
  document.addEventListener("fullscreenchange", listener);
  return () => document.removeEventListener("fullscreenchange", listener);
}

/** The part of the page that fills the screen, if one does: nothing outside it shows then. */
export const useFullScreenElement = () =>
  useSyncExternalStore(subscribe, () => document.fullscreenElement ?? null);

/** One element as the whole screen. The system ends that too, on Escape for one. */
export function useFullScreen(element: RefObject<HTMLElement | null>) {
  const [isOn, setIsOn] = useState(false);

  useEffect(() => {
    const onChange = () => {
      const { fullscreenElement } = document;
      setIsOn(fullscreenElement !== null && fullscreenElement === element.current);
    };
    document.addEventListener("fullscreenchange", onChange);
    return () => document.removeEventListener("fullscreenchange", onChange);
  }, [element]);

  return useMemo(
    () => ({
      isOn,
      /** The system may refuse, and then all stays as it is. */
      enter: () => void element.current?.requestFullscreen().catch(() => {}),
      leave: () => void document.exitFullscreen().catch(() => {}),
    }),
    [isOn, element],
  );
}
