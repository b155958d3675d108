import { readFileSync } from "node:fs";
import { basename, join } from "node:path";
import { expect } from "vitest";
import { expectAccessible, expectAccessibleDayAndNight, journey } from "./support/journey";
import { openSettings } from "./support/settings";
import { alert, arrive, button, sendDetails, signOut, startAs } from "./support/steps";

journey("two-step sign-in is turned on, and a saved backup code lets in", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren", emailVerified: false });
  const app = await startAs(stage, wren);
  const { page, system } = app;
  const settings = await openSettings(page, "Account");
  await settings.getByText("Confirm your email first (above), so codes can reach you.").waitFor();
  expect(await button(page, "Turn on").isDisabled()).toBe(true);
  server.confirmEmail(wren);
  await button(page, "Turn on").click();

  const password = page.getByLabel("Enter your password to continue");
  await password.fill("a wrong guess");
  await page.keyboard.press("Enter");
  await alert(page, "That password isn't right.").waitFor();
  await expectAccessible(page);
  await password.fill(wren.password);
  await page.keyboard.press("Enter");
  const code = page.getByLabel("Code", { exact: true });
  await code.waitFor();
  const sent = server.codeSentTo(wren);
  await code.fill(sent === "000000" ? "111111" : "000000");
  await page.keyboard.press("Enter");
  await alert(page, "That code isn't right.").waitFor();
  await expect.poll(() => code.inputValue()).toBe("");
  await code.fill(`${sent.slice(0, 3)} ${sent.slice(3)}`);
  await page.keyboard.press("Enter");

  const dialog = page.getByRole("dialog", { name: "Your backup codes" });
  await dialog.waitFor();
  await expectAccessibleDayAndNight(app);
  const codes = await dialog.getByRole("listitem").allTextContents();
  expect(codes).toEqual(wren.twoStep?.backupCodes);
  await button(page, "Save as .txt").click();
  await expect.poll(() => system.saveDialogs()).toHaveLength(1);
  const [saving] = await system.saveDialogs();
  expect(basename(saving?.suggested ?? "")).toBe("nimbro-backup-codes.txt");
  const file = join(stage.dataFolder(), "codes.txt");
  await system.answerSaveDialog(file);
  const saved = () => readFileSync(file, "utf8").split("\n");
  await expect.poll(saved).toEqual(["Nimbro backup codes (each works once)", "", ...codes, ""]);
  await button(page, "I've saved them").click();
  await settings.getByText(`Codes go to ${wren.email}. 10 backup codes left.`).waitFor();

  await button(page, "Close settings").click();
  await signOut(page);
  await sendDetails(page, wren);
  await button(page, "Use a backup code").click();
  await page.getByLabel("Backup code").fill(codes[3] ?? "");
  await page.keyboard.press("Enter");
  await arrive(page, wren);
  await openSettings(page, "Account");
  await settings.getByText("9 backup codes left.").waitFor();

  await button(page, "Turn off").click();
  await password.fill(wren.password);
  await page.keyboard.press("Enter");
  await button(page, "Turn on").waitFor();
  expect(wren.twoStep).toBeNull();
});
