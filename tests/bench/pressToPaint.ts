import type { Page } from "playwright-core";
import type { Probe } from "./probe";

declare const probe: Probe;

/** What has not come by then never will. */
const PATIENCE_MS = 30_000;

/** Runs in the page: from the next click to the end of the first frame with such an element in it. */
function timeNextClick({ selector, patienceMs }: { selector: string; patienceMs: number }) {
  const time = new Promise<Event>((done) =>
    addEventListener("click", done, { capture: true, once: true }),
  ).then(async ({ timeStamp }) => {
    do {
      await probe.afterFrame();
      if (performance.now() - timeStamp > patienceMs) throw new Error(`${selector} never came.`);
    } while (!document.querySelector(selector));
    return performance.now() - timeStamp;
  });
  return { time };
}

/** Presses what the pointer is on, and times how long it takes until `selector` finds something drawn. */
export async function pressToPaint(page: Page, selector: string): Promise<number> {
  const timing = await page.evaluateHandle(timeNextClick, {
    selector,
    patienceMs: PATIENCE_MS,
  });
  await page.mouse.down();
  await page.mouse.up();
  return timing.evaluate((press) => press.time);
}
