import type { WebContents } from "electron";

/**
 * A page also ends when its window loads another, or the same anew: not yet when that begins, since
 * the host may refuse it, as with every link that leads out. Gives back the end of the watch.
 */
export function whenPageGoes(page: WebContents, then: () => void): () => void {
  page.on("destroyed", then);
  page.on("render-process-gone", then);
  page.on("did-navigate", then);
  return () => {
    page.off("destroyed", then);
    page.off("render-process-gone", then);
    page.off("did-navigate", then);
  };
}
