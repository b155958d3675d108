// Hands on a large map.
import { setTimeout as sleep } from "node:timers/promises";
import type { Page } from "playwright-core";
import { drawnFrames } from "./drawnFrames";

const STEPS = 400;

/** The times between frames while `step` acts again and again, more often than the screen is drawn. */
export const framesDuring = (page: Page, step: (at: number) => Promise<unknown>) =>
  drawnFrames(page, async () => {
    for (let at = 0; at < STEPS; at++) await Promise.all([step(at), sleep(8)]);
  });

/** The same while what lies there is dragged in circles. */
export async function pull(page: Page, { x, y }: { x: number; y: number }): Promise<number[]> {
  await page.mouse.move(x, y);
  await page.mouse.down();
  const frames = await framesDuring(page, (at) =>
    page.mouse.move(x + 60 * Math.sin(at / 25), y + 60 * Math.cos(at / 25)),
  );
  await page.mouse.up();
  return frames;
}
