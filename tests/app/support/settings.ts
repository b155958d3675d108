import type { Locator, Page } from "playwright-core";
import { menuItem, openGear } from "./steps";

/** Opens the settings from the main screen, on the page with this name in their list. */
export async function openSettings(page: Page, name: string): Promise<Locator> {
  await openGear(page);
  await menuItem(page, "Settings").click();
  const settings = page.getByRole("dialog", { name: "Settings" });
  await settings.getByRole("button", { name, exact: true }).click();
  return settings;
}
