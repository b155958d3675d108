/** A hidden window paints nothing, and must not wait for it. */
const NO_FRAME_MS = 100;

/** Runs once what has just been drawn is on the screen. Answers the way to call it off. */
export function afterPaint(action: () => void): () => void {
  let timer = setTimeout(run, NO_FRAME_MS);
  const frame = requestAnimationFrame(() => {
    clearTimeout(timer);
    timer = setTimeout(run);
  });

  function cancel(): void {
    clearTimeout(timer);
    cancelAnimationFrame(frame);
  }

  function run(): void {
    cancel();
    action();
  }

  return cancel;
}
