// Hands on the map of the builder. Places are in pixels of the map.
import type { Page } from "playwright-core";
import { inWindow } from "./tabletop";

export type Place = [x: number, y: number];

export const builderMap = (page: Page) =>
  page.getByRole("application", { name: "Map builder canvas" });

/** By its kind, such as "floors". */
export const drawnPieces = (page: Page, kind: string) =>
  builderMap(page).locator(`[data-piece^="${kind}:"]`);

async function point(page: Page, place: Place): Promise<void> {
  const { x, y } = await inWindow(builderMap(page).locator("> g"), place);
  await page.mouse.move(x, y);
}

/** Presses at the first place, and lets go at the last. */
export async function dragOnMap(page: Page, from: Place, ...way: Place[]): Promise<void> {
  await point(page, from);
  await page.mouse.down();
  for (const place of way) await point(page, place);
  await page.mouse.up();
}
