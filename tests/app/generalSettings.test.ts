/*
 * Walks through the general settings and checks each one where it takes effect: in the windows, in
 * the notifications handed to the system, or in what the server knows. The window is put behind
 * before a message is sent, so that a notification would be due, and in front again to go on.
 * Where a setting has to hold on the server, the test waits for it there before it does anything
 * that depends on it.
 */
import { expect } from "vitest";
import type { NotificationRequest } from "../../bridge/records/NotificationRequest";
import { openChat } from "./support/conversation";
import { expectAccessible, journey } from "./support/journey";
import type { RunningApp } from "./support/launch";
import { putWindow, startAmongFriends } from "./support/mainScreen";
import { openSettings } from "./support/settings";
import { button, nameField, signInForm } from "./support/steps";
import { holdNext, lookForGames } from "./support/waits";

const GAME = "GW2-64.exe";
const HOUR_MS = 3_600_000;

/** On the clock of the page, which is this computer's. */
const timeIn = (ms: number) => new Date(Date.now() + ms).toTimeString().slice(0, 5);

/**
 * Gives undefined as long as nothing was shown, so it can be polled from the start.
 */
const lastNotification = async ({ system }: RunningApp) => {
  const last = (await system.calls("notifications:show")).at(-1);
  return (last?.args[0] as NotificationRequest | undefined)?.body;
};

journey("a person makes the app theirs, and is left in peace", async (stage) => {
  const { server } = stage;
  const { app, wren, milo, withMilo } = await startAmongFriends(stage, { platform: "win32" });
  const { page, system } = app;
  await system.startProgram(GAME, "Guild Wars 2");
  await lookForGames(app);
  const overlay = await app.overlayPage();

  // Assigned again when the settings are reopened; flip reads the variable at each call and so
  // works on the current dialog.
  let settings = await openSettings(page, "General");
  const flip = (name: string) => settings.getByRole("switch", { name, exact: true }).click();
  await settings.getByRole("radio", { name: "Dark" }).check();
  await settings.getByRole("radio", { name: "Nimbro Violet" }).check();
  await settings.getByLabel("Contrast").selectOption("High");
  // The overlay is a window of its own and has to follow the same choice.
  for (const window of [page, overlay]) {
    await window.locator("html[data-theme=dark][data-accent=violet][data-contrast=high]").waitFor();
  }
  await expectAccessible(page);
  await settings.getByLabel("Text size").selectOption("Large");
  await expect.poll(async () => (await system.windows())[0]?.zoom).toBe(1.1);
  await system.endProgram(GAME);
  await lookForGames(app);

  await settings.getByLabel("Message sound", { exact: true }).selectOption("None");
  await expect.poll(() => button(page, "Play Message sound").isDisabled()).toBe(true);
  await flip("Show message preview");
  await flip("Read receipts");
  // The server must know this before the chat is opened, or the reading could still be reported to
  // Milo.
  await expect.poll(() => wren.settings.readReceipts).toBe(false);
  await button(page, "Close settings").click();

  await putWindow(app, "behind");
  server.say(milo, withMilo, "The oven is free");
  await expect.poll(() => lastNotification(app)).toBe("New message");
  await putWindow(app, "in front");
  await openChat(page, "Milo");
  // Wren's side has to count the message as read first. Only then does the missing time on Milo's
  // side show that the receipt was held back, not merely late.
  await expect.poll(() => server.conversationOf(withMilo, wren)).toMatchObject({ unreadCount: 0 });
  expect(server.conversationOf(withMilo, milo)).toMatchObject({ partnerReadAt: null });

  settings = await openSettings(page, "General");
  // Kept in a variable, as a second call could fall into the next minute. At 14:20 the quiet hours
  // run from 13:20 to 15:20; at 23:30 they run from 22:30 to 00:30, across midnight.
  const until = timeIn(HOUR_MS);
  await flip("Quiet hours");
  await settings.getByLabel("Quiet from").fill(timeIn(-HOUR_MS));
  await settings.getByLabel("Quiet until").fill(until);
  await expect.poll(() => wren.quietHours?.to).toBe(until);
  await putWindow(app, "behind");
  const shown = (await system.calls("notifications:show")).length;
  server.say(milo, withMilo, "And warm");
  // The message has to have arrived before the count is compared, or the silence would prove
  // nothing. Attached is enough, since the settings may cover it.
  await page.getByText("And warm").first().waitFor({ state: "attached" });
  expect(await system.calls("notifications:show")).toHaveLength(shown);

  await putWindow(app, "in front");
  await holdNext(page, "copied");
  await settings.getByRole("button", { name: "Copy", exact: true }).click();
  await button(page, "Copied!").waitFor();
  await settings.getByRole("button", { name: "Log out", exact: true }).click();
  await signInForm(page).waitFor();
  // Pasting into the sign-in form is how the test reads the clipboard, and it shows that the
  // copied link outlives the logout.
  await nameField(page).press("Control+V");
  expect(await nameField(page).inputValue()).toMatch(/^https:.*\/i\/wren-/);
});
