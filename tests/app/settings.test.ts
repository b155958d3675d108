// The ways into the settings, and out of them. What their pages do has journeys of its own.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { SETTINGS_PLACES } from "../../pages/settings/basics/places";
import { expectAccessibleDayAndNight, journey } from "./support/journey";
import { putWindow, startAmongFriends } from "./support/mainScreen";
import { button, menuItem, openGear, startAs, status } from "./support/steps";
import { holdNext, lookForGames } from "./support/waits";

const settings = (page: Page) => page.getByRole("dialog", { name: "Settings", exact: true });
/**
 * Goes by the entry marked as current, so the name of a page elsewhere in the settings doesn't
 * count.
 */
const shownPage = (page: Page, name: string) =>
  settings(page).locator("[aria-current=page]").getByText(name, { exact: true });

/** The row or the section that the settings have been opened at. */
function found(page: Page, focus: string) {
  // A place is either a row with an id, as for "quiet-hours", or a section known by its heading,
  // as for "Appearance". Both need data-found, so being on the page isn't enough: the settings
  // must have been opened at it.
  const title = page.getByRole("heading", { level: 2, name: focus, exact: true });
  const section = page.locator("section[data-found]").filter({ has: title });
  return page.locator(`[id="settings-${focus}"][data-found]`).or(section);
}

/** Waits for the page, and puts the settings away. */
async function expectPage(page: Page, name: string): Promise<void> {
  await shownPage(page, name).waitFor();
  await page.keyboard.press("Escape");
  await settings(page).waitFor({ state: "detached" });
}

journey("every way into the settings leads to its page", async (stage) => {
  // The address is unverified so that the main screen offers "Change email", the first way in.
  const wren = stage.server.addPerson({ username: "wren", emailVerified: false });
  const app = await startAs(stage, wren, { platform: "win32" });
  const { page, system } = app;

  await button(page, "Change email").click();
  await expectPage(page, "Account");
  await openGear(page);
  await menuItem(page, "Edit profile").click();
  await expectPage(page, "Profile");
  await openGear(page);
  await menuItem(page, "View my profile").click();
  await button(page, "Edit profile").click();
  await expectPage(page, "Profile");

  // The game is started and noticed while the window is behind, and its notice is held before she
  // returns. Otherwise it could be gone before its Settings button is pressed.
  await putWindow(app, "behind");
  await system.startProgram("GW2-64.exe", "Guild Wars 2");
  await lookForGames(app);
  await page.getByRole("img", { name: "What friends see: Playing Guild Wars 2" }).waitFor();
  await holdNext(page, "gameNotice");
  await putWindow(app, "in front");
  await status(page, "Guild Wars 2").getByRole("button", { name: "Settings" }).click();
  await expectPage(page, "General");

  await openGear(page);
  await menuItem(page, "Settings").click();
  await shownPage(page, "General").waitFor();
  await button(page, "About").click();
  await button(page, "What’s new").click();
  // Escape may close only the news on top; the settings under it have to stay open.
  await page.keyboard.press("Escape");
  await settings(page).getByText("A brighter kind of together.").waitFor();
  await expectAccessibleDayAndNight(app);
});

journey("the switcher and the jump list lead to each place, but not past edits", async (stage) => {
  const { app } = await startAmongFriends(stage, { platform: "win32" });
  const { page, system } = app;
  const switcher = page.getByRole("dialog", { name: "Jump to" });

  // Runs over the app's own list, so a place added there is tested without a change here. The
  // settings stay open between rounds, which also shows that the switcher works on top of them.
  for (const { name, where, focus } of SETTINGS_PLACES) {
    await page.keyboard.press("Control+k");
    await switcher.getByRole("combobox").fill(name);
    await switcher.getByRole("option", { name: `${name} ${where}` }).click();
    // The second part names the page: "Settings → General" would give "General". The current page
    // is checked for every place, the row or section only where the place has one.
    const [, pageName = ""] = where.split(" → ");
    await shownPage(page, pageName).waitFor();
    if (focus) await found(page, focus).waitFor();
  }

  // Nothing has been typed into this form, so the jump may simply take it away.
  await button(page, "Account").click();
  await button(page, "Turn on").click();
  const form = page.getByRole("dialog", { name: "Turn on two-step sign-in" });
  await form.waitFor();
  await page.keyboard.press("Control+k");
  await switcher.getByRole("combobox").fill("Theme");
  await page.keyboard.press("Enter");
  await found(page, "Appearance").waitFor();
  // This count doesn't wait, so it has to come after the new place has been found.
  expect(await form.count()).toBe(0);

  await button(page, "Profile").click();
  await settings(page).getByLabel("Pronouns").fill("they/them");
  // Save is enabled once the edit has registered. A jump before that would find nothing to
  // protect, and no question would come.
  await settings(page).getByRole("button", { name: "Save", disabled: false }).waitFor();
  await system.chooseInJumpList("Quiet hours…");
  // Cancel has to leave her on the page with her edit, which is why the second jump brings the
  // question again. Only Discard lets it through.
  await button(page, "Cancel").click();
  await shownPage(page, "Profile").waitFor();
  await system.chooseInJumpList("Quiet hours…");
  await button(page, "Discard").click();
  await found(page, "quiet-hours").waitFor();
});
