/** A timeout of which only the latest counts. */
export function createTimer() {
  let running: ReturnType<typeof setTimeout> | undefined;
  return {
    set(action: () => void, ms: number): void {
      clearTimeout(running);
      running = setTimeout(action, ms);
    },
    clear: () => clearTimeout(running),
  };
}
