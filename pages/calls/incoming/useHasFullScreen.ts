import { useSyncExternalStore } from "react";

function subscribe(listener: () => void): () => void {
  document.addEventListener("fullscreenchange", listener);
  return () => document.removeEventListener("fullscreenchange", listener);
}

/** Whether a part of the page fills the screen: nothing outside it shows then. */
export const useHasFullScreen = () =>
  useSyncExternalStore(subscribe, () => Boolean(document.fullscreenElement));
