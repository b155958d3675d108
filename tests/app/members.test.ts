import type { Page } from "playwright-core";
import { expect } from "vitest";
import { callJourney } from "./support/calls";
import { flyIn, nebulaRow, startInConstellation } from "./support/constellation";
import { expectAccessible, journey } from "./support/journey";
import { chatHeading } from "./support/mainScreen";
import { button, expectFocusOn, menuItem } from "./support/steps";

const panel = (page: Page) => page.getByRole("complementary", { name: "Members" });
const memberRow = (page: Page, name: string | RegExp) => panel(page).getByRole("button", { name });
const role = (page: Page, name: string) => page.getByRole("menuitemcheckbox", { name });

async function openMenu(page: Page, name: string): Promise<void> {
  await memberRow(page, name).click();
  await page.getByRole("dialog", { name }).getByRole("button", { name: "More" }).click();
}

callJourney("whoever keeps order gives roles, quiets people and lets them go", async (stage) => {
  const { server } = stage;
  const { app, wren, milo, pond, reeds } = await startInConstellation(stage);
  const { page } = app;
  server.addRole(pond, {
    name: "Keeper",
    permissions: ["manageRoles", "timeoutKick", "muteVoice"],
  });
  for (const name of ["Newt spotter", "Night owl"]) server.addRole(pond, { name });
  server.setRoles(pond, wren, "Keeper");
  server.goOnline(milo);
  server.joinVoice(milo, pond, reeds);
  await flyIn(page);

  await memberRow(page, "Milo In Reeds").waitFor();
  await openMenu(page, "Milo");
  await role(page, "Newt spotter").click();
  await panel(page).getByRole("heading", { name: "Newt spotters · 1" }).waitFor();
  await openMenu(page, "Milo");
  await role(page, "Newt spotter").and(page.locator("[aria-checked=true]")).waitFor();
  await expectAccessible(page);
  await menuItem(page, "Mute in voice").click();
  await nebulaRow(page, "Reeds").locator("xpath=..").getByLabel("Muted by a moderator").waitFor();

  await openMenu(page, "Milo");
  await menuItem(page, "1 hour").click();
  await memberRow(page, "Milo Timed out").waitFor();
  await openMenu(page, "Milo");
  await menuItem(page, "Kick Milo").click();
  const question = page.getByRole("dialog", { name: "Kick Milo?" });
  await question.getByLabel("Reason (optional, noted in Moderation)").fill("Scares the newts");
  await expectAccessible(page);
  await question.getByRole("button", { name: "Kick" }).click();
  await panel(page).getByRole("heading", { name: "Members · 2" }).waitFor();
  await expectFocusOn(panel(page));

  await memberRow(page, "Suki").click();
  await button(page, "Call").click();
  await chatHeading(page, "Suki").waitFor();
  await button(page, "Cancel call").click();
});

journey("of a thousand people a few are drawn, and the keys reach them all", async (stage) => {
  const { server } = stage;
  const { app, pond } = await startInConstellation(stage);
  const { page } = app;
  const crowd = server.addPeople(1100);
  for (const person of crowd.slice(0, 400)) server.goOnline(person);
  server.addMember(pond, crowd);
  await flyIn(page);
  await panel(page).getByRole("heading", { name: "Members · 1,103" }).waitFor();
  const rows = panel(page).getByRole("listitem");
  expect(await rows.count()).toBeLessThan(60);

  await rows.getByRole("button").first().focus();
  await page.keyboard.press("End");
  await expectFocusOn(rows.last().getByRole("button"));
  await page.keyboard.press("Enter");
  await page
    .getByRole("dialog")
    .getByText(/^Member since today/)
    .waitFor();
  await page.keyboard.press("Escape");
  await expectFocusOn(rows.last().getByRole("button"));

  await button(page, "Everyone A–Z").click();
  await button(page, "Show more").click();
  await expect.poll(() => rows.first().getAttribute("aria-setsize")).toBe("200");
  await panel(page).getByLabel("Find members").fill("milo");
  await memberRow(page, /^Milo/).waitFor();
  await button(page, "Clear search").click();
  await panel(page)
    .getByRole("heading", { name: /^Online · / })
    .waitFor();

  await button(page, "Hide member list").click();
  await panel(page).waitFor({ state: "hidden" });
});
