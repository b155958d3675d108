import type { Page } from "playwright-core";
import { assert, expect } from "vitest";
import { expectAccessibleDayAndNight, journey } from "./support/journey";
import { cropper, enterRobin, openRegistration, pickPhoto } from "./support/registering";
import { arrive, button, expectFocusOn, status } from "./support/steps";
import { holdNext } from "./support/waits";

/** A step's heading names the dialog, and has the focus when the step begins. */
async function onStep(page: Page, title: string): Promise<void> {
  const step = page.getByRole("dialog", { name: title, exact: true });
  await step.getByRole("heading", { name: title }).and(page.locator(":focus")).waitFor();
}

journey("a new person is welcomed, step by step, and only once", async (stage) => {
  const { server } = stage;
  const milo = server.addPerson({ username: "milo", displayName: "Milo Okafor" });
  const app = await stage.start();
  const { page } = app;
  await openRegistration(page);
  await enterRobin(page);
  const land = await holdNext(page, "takeoff");
  await button(page, "Create account").click();
  await land();
  await onStep(page, "Welcome to Nimbro, Robin!");
  const robin = server.findPerson("robin");
  assert(robin);

  const photo = await page.screenshot();
  await pickPhoto(page, photo);
  await cropper(page).waitFor();
  await page.keyboard.press("Escape");
  await cropper(page).waitFor({ state: "detached" });
  await pickPhoto(page, photo);
  await button(page, "Apply").click();
  await status(page, "Looking good!").waitFor();
  await expectFocusOn(button(page, "Change profile photo"));
  expect(robin.photo).not.toBeNull();
  await page.getByLabel("What are you up to?").fill("Out for a walk");
  await expectAccessibleDayAndNight(app);
  await page.keyboard.press("Enter");

  await onStep(page, "Pick your look");
  await page.getByRole("region", { name: "My account" }).getByText("Out for a walk").waitFor();
  await page.getByRole("radio", { name: "Dark" }).check();
  await page.locator("html[data-theme=dark]").waitFor();
  await page.getByRole("radio", { name: "Match my computer" }).check();
  await page.getByRole("radio", { name: "Nimbro Violet" }).check();
  await page.locator("html[data-theme=light][data-accent=violet]").waitFor();
  await expectAccessibleDayAndNight(app);
  await button(page, "Next").click();

  await onStep(page, "Find your friends");
  await page.getByLabel("Their username").fill("@milo");
  await page.keyboard.press("Enter");
  await status(page, "Request sent to @milo.").waitFor();
  server.acceptFriendship(milo, robin);
  await holdNext(page, "copied");
  const dialog = page.getByRole("dialog");
  await dialog.getByRole("button", { name: "Copy your invite link" }).click();
  await dialog.getByRole("button", { name: "Copied!" }).waitFor();
  await button(page, "Show QR to get the app").click();
  await page.getByRole("img", { name: "QR code that opens Nimbro's download page" }).waitFor();
  await expectAccessibleDayAndNight(app);
  await button(page, "Start chatting").click();

  await onStep(page, "You’re all set. Glow on!");
  await expectAccessibleDayAndNight(app);
  await button(page, "Start chatting").click();
  await button(page, "Message Milo Okafor").waitFor();

  const again = await stage.restart(app);
  await arrive(again.page, robin);
  await button(again.page, "Message Milo Okafor").waitFor();
  expect(await again.page.getByRole("dialog").count()).toBe(0);
});
