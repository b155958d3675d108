import { useLayoutEffect } from "react";
import { giveKeysBack, takeStrayKeys } from "../layers/strayKeys";

/** How many are open. Where one goes while somebody types on, the one below it must stay deaf. */
let open = 0;

function shieldNewest(): void {
  // Whoever writes in one goes on, whatever comes or goes below it.
  if (open > 0 && !document.activeElement?.matches("input, textarea")) takeStrayKeys();
}

/**
 * For what comes while somebody is at something else: what they go on typing must not answer it.
 * `giveKeysBack` ends that early.
 */
export function useDeafStart(): void {
  useLayoutEffect(() => {
    open++;
    shieldNewest();
    return () => {
      open--;
      if (open === 0) giveKeysBack();
      // The focus goes to the one below only after this.
      else queueMicrotask(shieldNewest);
    };
  }, []);
}
