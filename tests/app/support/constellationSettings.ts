// The settings of the constellation that is open.
import type { Page } from "playwright-core";
import { menuItem } from "./steps";

export const settingsDialog = (page: Page, title: string | RegExp) =>
  page.getByRole("dialog", { name: title });

/** By its menu, then by the name of the page in the list. */
export async function openSettingsAt(page: Page, name: string): Promise<void> {
  await page.getByRole("button", { name: /^Manage / }).click();
  await menuItem(page, "Constellation settings").click();
  await openPage(page, name);
}

/** With the settings open. What waits there stands behind the name. */
export const openPage = (page: Page, name: string) =>
  page
    .getByRole("navigation", { name: "Constellation settings" })
    .getByRole("button", { name: new RegExp(`^${name}`) })
    .click();
