import { setTimeout as sleep } from "node:timers/promises";
import type { Page } from "playwright-core";

/**
 * Gives a way to ask how long the main thread is at work for something, until it is at rest again, and
 * without it in the same time: the caret blinks, and reading the meter costs too.
 */
export async function workMeter(page: Page, restMs: number) {
  const cdp = await page.context().newCDPSession(page);
  await cdp.send("Performance.enable");
  async function total(): Promise<number> {
    const { metrics } = await cdp.send("Performance.getMetrics");
    return 1000 * (metrics.find(({ name }) => name === "TaskDuration")?.value ?? Number.NaN);
  }
  async function during(act?: () => unknown): Promise<number> {
    const before = await total();
    await act?.();
    await sleep(restMs);
    return (await total()) - before;
  }
  return async (act: () => unknown) => {
    const atRest = await during();
    return { atRest, work: (await during(act)) - atRest };
  };
}
