import { vi } from "vitest";

/** Nothing is laid out here. What this gives back tells the newest observer of a change. */
export function stubResizes(): () => void {
  let onResize = () => {};
  vi.stubGlobal(
    "ResizeObserver",
    class extends ResizeObserver {
      constructor(listener: () => void) {
        super(listener);
        onResize = listener;
      }
    },
  );
  return () => onResize();
}
