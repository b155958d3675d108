import type { Page } from "playwright-core";

/**
 * Runs in the page, until `isOver` is set. It times from start to start: after a key or a notch, a task
 * at a frame's end waits for the next frame too.
 */
function watchFrames() {
  const watch = { isOver: false, frames: [] as number[] };
  void (async () => {
    await new Promise(requestAnimationFrame);
    while (!watch.isOver) {
      const from = performance.now();
      await new Promise(requestAnimationFrame);
      watch.frames.push(performance.now() - from);
    }
  })();
  return watch;
}

/** Of all frames until that is done. */
export async function longestFrame(page: Page, act: () => Promise<unknown>): Promise<number> {
  const watch = await page.evaluateHandle(watchFrames);
  await act();
  return watch.evaluate((own) => {
    own.isOver = true;
    return Math.max(...own.frames);
  });
}
