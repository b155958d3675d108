import { oncePointerRests } from "./pointerRest";

/**
 * The `ref` of what comes and goes among what people press. Its parent, which has no height of its own,
 * takes on that of the row once the pointer rests.
 */
export function giveRoom(row: HTMLElement | null) {
  const slot = row?.parentElement;
  if (!slot) return;
  let cancel = () => {};
  const sizes = new ResizeObserver(() => {
    cancel();
    cancel = oncePointerRests(() => {
      slot.style.height = `${row.offsetHeight}px`;
      slot.toggleAttribute("data-open", row.offsetHeight > 0);
    });
  });
  sizes.observe(row);
  return () => {
    cancel();
    sizes.disconnect();
  };
}
