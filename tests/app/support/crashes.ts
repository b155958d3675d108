import type { Page } from "playwright-core";
import { expect } from "vitest";
import type { RunningApp } from "./launch";

/** The host reloads a crashed page once in this time. */
export const RELOAD_EVERY_MS = 60_000;

/** Crashes the window's page, and gives the one that the host loads in its place. */
export async function crashAndReturn(app: RunningApp): Promise<Page> {
  await app.system.holdWait(RELOAD_EVERY_MS);
  const [fresh] = await Promise.all([app.context.waitForEvent("page"), app.system.crashPage()]);
  await app.loaded();
  return fresh;
}

/** Crashes a page that has just come back. It stays dead until the host's wait is skipped. */
export async function crashAndStay({ system }: RunningApp): Promise<void> {
  await system.crashPage();
  await expect.poll(() => system.windows()).toMatchObject([{ crashed: true }]);
}
