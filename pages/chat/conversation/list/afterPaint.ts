/** A hidden window paints nothing, and must not wait for it. */
const NO_FRAME_MS = 100;
/** A page that never comes to rest waits two frames at most. */
const NO_REST_MS = 30;

/**
 * Runs once what has just been drawn is on the screen, in a frame that has time to spare: not on top
 * of a large answer or a collection of garbage. Answers the way to call it off.
 */
export function afterPaint(action: () => void): () => void {
  let idle = 0;
  const timer = setTimeout(run, NO_FRAME_MS);
  const frame = requestAnimationFrame(() => {
    idle = requestIdleCallback(run, { timeout: NO_REST_MS });
  });

  function cancel(): void {
    clearTimeout(timer);
    cancelAnimationFrame(frame);
    cancelIdleCallback(idle);
  }

  function run(): void {
    cancel();
    action();
  }

  return cancel;
}
