import { useLayoutEffect } from "react";
import { takeKeys } from "../layers/stack";

const DEAF_MS = 600;

/** How many are open. Where one goes while somebody types on, the one below it must stay deaf. */
let open = 0;
let giveKeysBack = () => {};

/** Ends once no key has been pressed, or held down, for a while. */
function takeStrayKeys(): void {
  // Whoever writes in one goes on, whatever comes or goes below it.
  if (open === 0 || document.activeElement?.matches("input, textarea")) return;
  giveKeysBack();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const wait = () => {
    clearTimeout(timer);
    timer = setTimeout(stop, DEAF_MS);
  };
  const stop = takeKeys(wait, wait);
  giveKeysBack = () => {
    clearTimeout(timer);
    stop();
  };
  wait();
}

/**
 * For what comes while somebody is at something else: what they go on typing must not answer it.
 * What comes back ends that early.
 */
export function useDeafStart(): () => void {
  useLayoutEffect(() => {
    open++;
    takeStrayKeys();
    return () => {
      open--;
      if (open === 0) giveKeysBack();
      // The focus goes to the one below only after this.
      else queueMicrotask(takeStrayKeys);
    };
  }, []);
  return () => giveKeysBack();
}
