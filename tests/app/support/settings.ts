import type { Locator, Page } from "playwright-core";
import { menuItem } from "./steps";

/** Opens the settings from the main screen, on the page with this name in their list. */
export async function openSettings(page: Page, name: string): Promise<Locator> {
  // Notices have a button "Settings" too.
  const me = page.getByRole("region", { name: "My account" });
  await me.getByRole("button", { name: "Settings", exact: true }).click();
  await menuItem(page, "Settings").click();
  const settings = page.getByRole("dialog", { name: "Settings" });
  await settings.getByRole("button", { name, exact: true }).click();
  return settings;
}
