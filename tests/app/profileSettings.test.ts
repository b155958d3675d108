import { expect } from "vitest";
import { paint } from "../../dev/server/media/paint";
import { expectAccessibleDayAndNight, journey } from "./support/journey";
import { pickPhoto } from "./support/registering";
import { openSettings } from "./support/settings";
import { alert, button, menuItem, openGear, startAs } from "./support/steps";

journey("I make myself at home on my profile, and a friend watches it change", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren", displayName: "Wren" });
  const milo = server.addPerson({ username: "milo", displayName: "Milo" });
  server.befriend(wren, milo);
  server.updateProfile(wren, {
    board: [
      { kind: "note", text: "Knock twice." },
      { kind: "into", tags: ["tea", "bats"] },
    ],
  });
  const [app, { page: his }] = await Promise.all([
    startAs(stage, wren),
    startAs(stage, milo, { computer: "milo" }),
  ]);
  const { page } = app;

  await button(his, "Message Wren").click();
  await his.getByRole("main").getByRole("button", { name: "View Wren's profile" }).first().click();
  const card = his.getByRole("dialog", { name: /profile$/ });
  const hisBoard = card.getByRole("tabpanel");
  await hisBoard.getByText("Knock twice.").waitFor();

  const settings = await openSettings(page, "Profile");
  const save = settings.getByRole("button", { name: "Save", exact: true });
  await settings.getByText("Your board · 2 of 6").waitFor();
  expect(await save.isDisabled()).toBe(true);

  await pickPhoto(page, paint("wren"), "image/png", "Change profile photo");
  await button(page, "Apply").click();
  await button(page, "Adjust").click();
  const cropper = page.getByRole("dialog", { name: "Position your photo" });
  // Before it has its picture, Enter does nothing.
  await cropper.locator("button:enabled", { hasText: "Apply" }).waitFor();
  await page.keyboard.press("+");
  await page.keyboard.press("Enter");
  await cropper.waitFor({ state: "detached" });

  await pickPhoto(page, paint("hills"), "image/png", "Choose an image");
  const header = settings.getByRole("slider", { name: "Header position" });
  await header.focus();
  await page.keyboard.press("ArrowUp");
  await page.keyboard.press("ArrowUp");

  await settings.getByLabel("Display name").fill("Wren Alder");
  await button(page, "they/them").click();
  const into = button(page, "Move I’m into (arrow keys)");
  await into.dragTo(button(page, "Move Note (arrow keys)"));
  await settings.getByLabel("Activity").selectOption("Only me");
  await expectAccessibleDayAndNight(app);

  // It shows what is saved, and its Escape is its own.
  await button(page, "See how others see it").click();
  const mine = page.getByRole("dialog", { name: "Wren profile", exact: true });
  await mine.getByText("Knock twice.").waitFor();
  await page.keyboard.press("Escape");
  await mine.waitFor({ state: "detached" });

  await page.keyboard.press("Escape");
  const question = page.getByRole("alertdialog", { name: "Discard your profile changes?" });
  await question.getByRole("button", { name: "Cancel" }).click();
  await question.waitFor({ state: "detached" });

  const refusal = { error: "server_error", message: "Try that again in a moment." };
  server.answerOnce("PUT /users/me/header", 500, refusal);
  const upload = server.hold("PUT /users/me/header");
  await save.click();
  await upload.arrived;
  // A save goes on by itself, so nobody asks.
  await button(page, "Close settings").click();
  await settings.waitFor({ state: "detached" });
  upload.release();
  await openSettings(page, "Profile");
  await alert(page, refusal.message).waitFor();
  await card.locator('img[src*="avatars"]').waitFor();
  expect(server.requestsTo("PATCH /users/me/profile")).toEqual([]);

  await save.click();
  await card.getByRole("heading", { name: "Wren Alder" }).waitFor();
  await card.getByText("they/them").waitFor();
  await card.locator('img[src*="headers"][style*="40%"]').waitFor();
  await card.getByRole("tab", { name: "Activity" }).waitFor({ state: "detached" });
  await expect.poll(() => hisBoard.innerText()).toMatch(/bats\s+NOTE\s+Knock twice/);
  expect(server.requestsTo("PUT /users/me/avatar")).toHaveLength(1);

  // Nothing is left to ask about.
  await button(page, "Close settings").click();
  await settings.waitFor({ state: "detached" });
  await openGear(page);
  await menuItem(page, "View my profile").click();
  await page.getByRole("dialog", { name: "Wren Alder profile" }).waitFor();
});
