// Hands on the map of the builder. Places are in pixels of the map.
import type { Page } from "playwright-core";

export type Place = [x: number, y: number];

export const builderMap = (page: Page) =>
  page.getByRole("application", { name: "Map builder canvas" });

/** By its kind, such as "floors". */
export const drawnPieces = (page: Page, kind: string) =>
  builderMap(page).locator(`[data-piece^="${kind}:"]`);

async function point(page: Page, place: Place): Promise<void> {
  const { x, y } = await builderMap(page)
    .locator("> g")
    .evaluate((map: SVGGElement, place) => {
      const { x, y } = new DOMPoint(...place).matrixTransform(map.getScreenCTM() ?? undefined);
      return { x, y };
    }, place);
  await page.mouse.move(x, y);
}

/** Presses at the first place, and lets go at the last. */
export async function dragOnMap(page: Page, from: Place, ...way: Place[]): Promise<void> {
  await point(page, from);
  await page.mouse.down();
  for (const place of way) await point(page, place);
  await page.mouse.up();
}
