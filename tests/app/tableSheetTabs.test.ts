// A player keeps his character on its sheet: it gets up, learns and has a past. Then the game master locks it.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { expectAccessible, journey } from "./support/journey";
import { button } from "./support/steps";
import { gatherTwo, startAtTable } from "./support/tabletop";

const sheet = (page: Page) => page.getByRole("dialog", { name: "Bramble's sheet" });

async function openTab(page: Page, name: string): Promise<void> {
  await sheet(page).getByRole("tab", { name }).click();
  await expectAccessible(page);
}

async function enter(page: Page, label: string, value: string): Promise<void> {
  await sheet(page).getByLabel(label, { exact: true }).fill(value);
  await page.keyboard.press("Enter");
}

journey("a player keeps a character by the tabs of its sheet", async (stage) => {
  const { server } = stage;
  const { wren, milo, chat } = gatherTwo(stage);
  const campaign = server.makeCampaign(wren, chat);
  const bramble = server.addCharacter(campaign, {
    name: "Bramble",
    owner: milo,
    sheet: {
      classes: [{ name: "Druid", level: 4, hitDie: 8, caster: "full" }],
      hitDice: [{ die: 8, max: 4, used: 4 }],
      hp: { current: 0, max: 20 },
    },
  });
  const [hers, his] = await startAtTable(stage, campaign, milo);
  await button(his, "Open the full sheet").click();

  // The last save takes its button away, and the keyboard stays in the tab.
  const saves = sheet(his).getByRole("group", { name: "Death saves" });
  await saves.getByRole("button", { name: "Roll a death save" }).focus();
  server.loadDice(20);
  await his.keyboard.press("Enter");
  await saves.getByText("Rolled here when you’re at 0 HP").waitFor();
  const tab = sheet(his).getByRole("tabpanel");
  expect(await tab.evaluate((panel) => panel.contains(document.activeElement))).toBe(true);
  await sheet(his).getByRole("button", { name: "Change ability scores" }).click();
  await enter(his, "Wisdom score", "17");
  await openTab(his, "Overview");

  await openTab(his, "Features");
  await enter(his, "New feature name", "Talks to moss");
  await sheet(his).getByLabel("Talks to moss: what it does").fill("Moss is slow to answer.");

  await openTab(his, "Notes");
  await enter(his, "Level", "3");
  await sheet(his).getByRole("textbox", { name: "Notes" }).fill("Owes a frog one favour.");
  await his.keyboard.press("Escape");
  await sheet(his).waitFor({ state: "detached" });
  await expect
    .poll(() => bramble.sheet)
    .toMatchObject({
      abilities: { wis: 17 },
      hitDice: [{ die: 8, max: 3, used: 3 }],
      features: [{ name: "Talks to moss", text: "Moss is slow to answer." }],
      notes: "Owes a frog one favour.",
    });

  await hers.getByRole("tab", { name: "Sheet" }).click();
  await button(hers, "Open the full sheet").click();
  await openTab(hers, "Notes");
  const notes = sheet(hers).getByRole("textbox", { name: "Notes" });
  expect(await notes.inputValue()).toBe("Owes a frog one favour.");
  await sheet(hers).getByLabel("Lock armor class and most hit points for the player").check();
  await button(his, "Open the full sheet").click();
  await openTab(his, "Notes");
  await sheet(his).getByText("The game master locked this sheet's").waitFor();
  expect(await sheet(his).getByLabel("Armor class", { exact: true }).isDisabled()).toBe(true);
});
