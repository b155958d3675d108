import type { Page } from "playwright-core";

export const picker = (page: Page) =>
  page.getByRole("dialog", { name: "Add emoji to your message" });

export const emojiSearch = (page: Page) => page.getByPlaceholder("Find an emoji");

/** By label: asking for a role would work out the names of all 1,900 buttons. */
export const inPicker = (page: Page, name: string) =>
  picker(page).locator(`button[aria-label="${name}"]`).first();

/** Matches once there is a grid, and every canvas of the picker has its pictures. */
export const PICTURED = "[role=dialog]:has([data-index]):not(:has(canvas:not([data-painted])))";

export async function openPicker(gallery: Page): Promise<void> {
  await gallery.getByText("Add emoji", { exact: true }).click();
  await inPicker(gallery, "grinning face").waitFor();
}
