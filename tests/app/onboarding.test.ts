// Questions for newcomers, from the first that is written to an answer that changes later.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import {
  flyIn,
  nebulaRow,
  openDashboard,
  passWelcome,
  startInConstellation,
  tile,
} from "./support/constellation";
import { openSettingsAt, settingsDialog } from "./support/constellationSettings";
import { expectAccessible, journey } from "./support/journey";
import { button, expectFocusOn, heading, menuItem, startAs } from "./support/steps";

const names = (page: Page) =>
  page
    .getByRole("navigation", { name: "Moth Club nebulas" })
    .getByRole("listitem")
    .allInnerTexts()
    .then((rows) => rows.map((row) => row.trim().split("\n")[0]));

async function writeAnswer(page: Page, label: string, gift?: string): Promise<void> {
  await page.getByLabel("Answer", { exact: true }).fill(label);
  if (gift) await button(page, gift).click();
  await button(page, "Done").click();
}

journey("newcomers are asked, see what fits, and answer anew", async (stage) => {
  const { server } = stage;
  const { app, wren, milo } = await startInConstellation(stage);
  const { page } = app;
  const club = server.createConstellation(wren, { name: "Moth Club" });
  const counter = server.addRole(club, { name: "Counter", selfAssign: true });
  for (const name of ["general", "trades"]) server.addNebula(club, { name });
  server.addNebula(club, { name: "numbers", visibility: "roles", roleIds: [counter.id] });
  server.invite(wren, club, milo);

  await flyIn(page);
  await tile(page, "Moth Club").click();
  await openSettingsAt(page, "Onboarding");
  await button(page, "Make #trades optional").click();
  await button(page, "+ Add a question").click();
  await writeAnswer(page, "I count moths", "Counter");
  await expectFocusOn(button(page, "Edit I count moths"));
  await button(page, "+ Add an answer").click();
  await writeAnswer(page, "I swap lamps", "#trades");
  await page.getByLabel("Question", { exact: true }).fill("What brings you here?");
  await button(page, "+ Add a question").click();
  await writeAnswer(page, "The lamp");
  await page.getByLabel("Question", { exact: true }).fill("Who sent you?");
  await page.getByLabel("Required").selectOption("Required");
  await button(page, "Move Who sent you? (arrow keys)").press("ArrowUp");
  await expectAccessible(page);

  await button(page, "Preview as a new member").click();
  const preview = page.getByRole("dialog", { name: "Moth Club questions" });
  await preview.getByText("Moth Club · Question 1 of 2").waitFor();
  await page.keyboard.press("Escape");
  await preview.waitFor({ state: "detached" });
  await page.getByRole("switch", { name: "Onboarding on" }).check();
  await button(page, "Save").click();
  await settingsDialog(page, "Onboarding").getByText("Saved").waitFor();
  await button(page, "Close settings").click();
  expect(await names(page)).toEqual(["general", "trades", "numbers"]);

  const { page: his } = await startAs(stage, milo, { computer: "his" });
  await openDashboard(his);
  await his.getByRole("listitem").filter({ hasText: "invited you" }).getByText("Join").click();
  await passWelcome(his, "Moth Club");
  const questions = his.getByRole("dialog", { name: "Moth Club questions" });
  await heading(his, "Who sent you?").waitFor();
  await expectAccessible(his);
  // The way to others stays open.
  await tile(his, "Pond Watch").click();
  await nebulaRow(his, "sightings").waitFor();
  await tile(his, "Moth Club").press("Enter");
  await expectFocusOn(heading(his, "Who sent you?"));
  expect(await button(his, "Next").isDisabled()).toBe(true);
  await his.keyboard.press("Tab");
  await his.keyboard.press("Space");
  await his.keyboard.press("Enter");
  await expectFocusOn(heading(his, "What brings you here?"));
  await questions.getByRole("checkbox", { name: "I count moths" }).check();
  await button(his, "Finish").click();
  await expectFocusOn(heading(his, "Your Moth Club"));
  await his.getByText("2 nebulas · 1 more you can open any time").waitFor();
  await expectAccessible(his);
  await button(his, "Open Moth Club").click();
  await nebulaRow(his, "numbers").waitFor();
  expect(await names(his)).toEqual(["general", "numbers"]);

  await button(his, "Options for Moth Club").click();
  await menuItem(his, "Your answers & nebulas").click();
  await button(his, "Change What brings you here?").click();
  await his.getByRole("checkbox", { name: "I count moths" }).uncheck();
  await his.getByRole("checkbox", { name: "I swap lamps" }).check();
  await button(his, "Save").click();
  await expectFocusOn(button(his, "Change What brings you here?"));
  await expect.poll(() => names(his)).toEqual(["general", "trades"]);
  await his.getByRole("tab", { name: "Browse nebulas" }).click();
  await expectAccessible(his);
  await his.getByRole("switch", { name: "trades" }).click();
  await his.getByRole("switch", { name: "numbers" }).click();
  await expect.poll(() => names(his)).toEqual(["general", "numbers"]);
});
