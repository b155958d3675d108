/*
 * Plays a person's dealings with friends through the real window while the test moves the other
 * people on the server. Rows are looked up by section as well as by name, so finding a friend
 * under another heading proves that the friend has moved there. Twice the server is cut off in the
 * middle of an action and put back, to see that the failure is told and that the app can go on
 * from where it was. The steps of a journey build on one another, so their order matters.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { liveAmongFriends } from "../../dev/server/demoWorld/life";
import { expectAccessible, expectAccessibleDayAndNight, journey } from "./support/journey";
import { alert, button, heading, menuItem, startAs, startAsWren, status } from "./support/steps";
import { holdNext } from "./support/waits";

/**
 * The text may be any part of the row, so a person can be found by name or by what the row says
 * about them, as with "Playing Chess · just started".
 */
const rowIn = (page: Page, section: string, name: string) =>
  page
    .getByRole("main")
    .getByRole("list", { name: section })
    .getByRole("listitem")
    .filter({ hasText: name });
const friendsTab = (page: Page) =>
  page.getByRole("navigation", { name: "Main" }).getByRole("button", { name: "Friends" });

journey(
  "a request is accepted, the friend comes and goes, is blocked and forgiven",
  async (stage) => {
    const { server } = stage;
    const { app, wren } = await startAsWren(stage);
    const { page } = app;
    await heading(page, "Every glow starts with one friend").waitFor();
    await expectAccessibleDayAndNight(app);

    const milo = server.addPerson({ username: "milo", displayName: "Milo" });
    // Asked while the app is already open, so the count on the tab has to appear without a reload.
    server.askFriendship(milo, wren);
    await friendsTab(page).getByLabel("1 friend requests").click();
    await rowIn(page, "Requests for you", "Milo").getByRole("button", { name: "Accept" }).click();
    await heading(page, "No friend requests").waitFor();

    await friendsTab(page).click();
    await rowIn(page, "Offline", "Milo").waitFor();
    server.goOnline(milo, { playing: "Chess" });
    await rowIn(page, "Online", "Playing Chess · just started").waitFor();

    await button(page, "More options for Milo").click();
    await expectAccessible(page);
    await menuItem(page, "Block").click();
    const question = page.getByRole("alertdialog", { name: "Block Milo?" });
    // The first press on Block has to fail with the question still open, since the second press
    // needs the same button. Only the block that succeeds may close it.
    server.cutOff();
    await button(page, "Block").click();
    await alert(page, "Can't reach Nimbro right now.").waitFor();
    server.putBack();
    await button(page, "Block").click();
    await question.waitFor({ state: "detached" });

    await button(page, "Blocked").click();
    await rowIn(page, "Blocked", "Milo").getByRole("button", { name: "Unblock" }).click();
    await heading(page, "No one blocked").waitFor();
  },
);

journey("the search opens a chat, and what fails there is told there", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren" });
  liveAmongFriends(server, wren);
  const app = await startAs(stage, wren);
  const { page } = app;
  await rowIn(page, "Online", "Suki Marsh").waitFor();
  await expectAccessibleDayAndNight(app);

  const search = page.getByRole("combobox", { name: "Find a friend or chat" });
  await search.fill("suki");
  await expectAccessible(page);
  await search.press("Enter");
  await page.getByRole("heading", { level: 1, name: "Suki Marsh" }).waitFor();
  // With a chat open, the tab must no longer be marked as the current place; getAttribute gives
  // null when the attribute is absent.
  expect(await friendsTab(page).getAttribute("aria-current")).toBeNull();

  // There is no chat with Felix yet, so the server has to be asked.
  server.cutOff();
  // A photo of Suki's chat may still have been on its way.
  stage.allowError(/502.*nimbro-media:/);
  // Prepared before the search, because the toast it is meant for comes as soon as the search
  // fails.
  await holdNext(page, "toast");
  await search.fill("felix");
  await search.press("Enter");
  const toast = status(page, "Can't reach Nimbro right now.");
  await toast.waitFor();
  await expectAccessible(page);
  server.putBack();
  await friendsTab(page).click();
  await heading(page, "Requests for you — 2").waitFor();
});

journey("an invite link tells a restricted account who adds its friends", async (stage) => {
  const { app, wren } = await startAsWren(stage);
  const { page } = app;
  // Changed after the start, so the running app has to learn of it from the server.
  stage.server.changeAccount(wren, { restricted: true });
  await page.getByText("Friends are managed by your family").waitFor();

  const milo = stage.server.addPerson({ username: "milo" });
  await app.system.openLink(`nimbro://i/${milo.friendLink}`);
  const dialog = page.getByRole("dialog", { name: "Invite link" });
  await dialog.getByText("Your account is managed by your family").waitFor();
  // No button is looked up: Enter alone has to close the dialog, which works only if the focus is
  // already inside it.
  await page.keyboard.press("Enter");
  await dialog.waitFor({ state: "detached" });
});
