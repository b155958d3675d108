import { useSyncExternalStore } from "react";

function subscribe(onChange: () => void): () => void {
  const life = new AbortController();
  for (const type of ["focusin", "focusout"])
    window.addEventListener(type, onChange, { signal: life.signal });
  return () => life.abort();
}

/** Whether the message box of the page's own chat has the focus. */
export const useWritesInPage = () =>
  useSyncExternalStore(subscribe, () => document.activeElement?.matches("main textarea") ?? false);
