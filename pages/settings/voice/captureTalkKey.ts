import { type PttBinding, pttFromKey, pttFromMouse } from "../../foundation/devices/pttBindings";
import { takeKeys } from "../../foundation/layers/stack";

/** A side button goes back or forward as it is let go, which may be after the capture. */
function keepPageOn(release: MouseEvent): void {
  if (!pttFromMouse(release.button)) return;
  release.preventDefault();
  window.removeEventListener("mouseup", keepPageOn, true);
}

/**
 * Gives `take` each key or mouse button that is pressed, or null for one that can't be bound, until the
 * function that comes back is called. Escape goes to `cancel`. The two main buttons press as ever.
 */
export function captureTalkKey(
  take: (binding: PttBinding | null) => void,
  cancel: () => void,
): () => void {
  const giveKeysBack = takeKeys(({ code }) => {
    if (code === "Escape") cancel();
    else take(pttFromKey(code));
  });

  function onMouseDown(event: MouseEvent): void {
    const binding = pttFromMouse(event.button);
    if (!binding) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    window.addEventListener("mouseup", keepPageOn, true);
    take(binding);
  }
  window.addEventListener("mousedown", onMouseDown, true);
  return () => {
    giveKeysBack();
    window.removeEventListener("mousedown", onMouseDown, true);
  };
}
