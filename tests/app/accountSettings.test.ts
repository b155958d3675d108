import { assert, expect } from "vitest";
import { expectAccessible, expectAccessibleDayAndNight, journey } from "./support/journey";
import { openSettings } from "./support/settings";
import { alert, button, signIn, signInForm, startAs, status } from "./support/steps";

journey("a new address, other devices signed out, a new password, and goodbye", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren", password: "old-lantern-1" });
  const oldAddress = wren.email;
  server.addDevice(wren, { deviceName: "Wren's iPhone", platform: "ios" });
  const app = await startAs(stage, wren);
  const laptop = await startAs(stage, wren, { computer: "laptop" });
  const { page } = app;
  const settings = await openSettings(page, "Account");
  const phone = settings.getByRole("button", { name: "Sign out of Wren's iPhone" });
  await phone.waitFor();
  await settings.getByRole("heading", { name: "Danger zone" }).waitFor();
  await expectAccessibleDayAndNight(app);

  await button(page, "Change email").click();
  const change = page.getByRole("dialog", { name: "Change your email" });
  await change.getByLabel("New email").fill(" wren@lantern.test ");
  await change.getByLabel("Your password").fill("a wrong guess");
  await page.keyboard.press("Enter");
  await alert(page, "That password isn't right.").waitFor();
  await expectAccessible(page);
  await page.keyboard.type(`${wren.password}\n`);
  await status(page, "Check wren@lantern.test for the confirm link.").waitFor();
  await status(page, "Waiting for you to confirm wren@lantern.test.").waitFor();
  expect(wren.email).toBe(oldAddress);
  expect(server.mailTo(wren)).toMatchObject([
    { kind: "confirm-address", address: "wren@lantern.test" },
  ]);
  server.confirmEmail(wren);
  await settings.getByRole("heading", { name: "wren@lantern.test" }).waitFor();

  await phone.press("Enter");
  await status(page, "Signed out of Wren's iPhone.").waitFor();
  await phone.waitFor({ state: "detached" });
  // The keyboard goes on in the list, at the laptop.
  const next = settings.getByRole("button", { name: /^Sign out of / });
  await next.click({ trial: true });
  await page.keyboard.press("Tab");
  expect(await next.evaluate((element) => element === document.activeElement)).toBe(true);

  await settings.getByLabel("Current password").fill(wren.password);
  await settings.getByLabel("New password").fill("new-lantern-2");
  await button(page, "Update password").click();
  await status(page, "Password updated. Signed out of 1 other device.").waitFor();
  await signInForm(laptop.page).waitFor();
  expect(wren.password).toBe("new-lantern-2");
  await signIn(laptop.page, wren);

  await button(page, "Delete account").click();
  const question = page.getByRole("alertdialog", { name: "Delete your account?" });
  await question.getByLabel("Enter your password to confirm").fill("old-lantern-1");
  await page.keyboard.press("Enter");
  await alert(page, "That password isn't right.").waitFor();
  await expectAccessible(page);
  await page.keyboard.type(`${wren.password}\n`);
  await signInForm(page).waitFor();
  await signInForm(laptop.page).waitFor();
  assert(wren.deleteAfter);
  const year = new Date(wren.deleteAfter).getFullYear();
  const notice = await status(page, "Your account will be deleted on").textContent();
  expect(notice).toContain(`${year}. Log in before then if you change your mind.`);
});
