// Two ways to bring along a character who has played elsewhere.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { BRAMBLE, characterPdf } from "../characterPdf";
import { expectAccessible, journey } from "./support/journey";
import { alert, button, chooseFile, expectFocusOn, heading, startAs } from "./support/steps";
import { gatherTwo, joinTable, startAtTable } from "./support/tabletop";

async function openBuilder(page: Page, way: string): Promise<void> {
  await button(page, "Bring or build your character").click();
  await page.getByRole("button", { name: way }).click();
}

async function choosePdf(page: Page, fields: Parameters<typeof characterPdf>[0]): Promise<void> {
  const buffer = Buffer.from(await characterPdf(fields, { locked: true }));
  const file = { name: "bramble.pdf", mimeType: "application/pdf", buffer };
  await chooseFile(button(page, "Choose a PDF"), file);
}

journey("a player brings their sheet as a PDF, corrects a number, and plays", async (stage) => {
  const { wren, milo, chat } = gatherTwo(stage);
  const campaign = stage.server.makeCampaign(wren, chat);
  const [hers, his] = await startAtTable(stage, campaign, milo);

  await openBuilder(his, "Import a character sheet PDF");
  await choosePdf(his, BRAMBLE);
  await heading(his, "Check what we found").waitFor();
  await expectFocusOn(his.getByLabel("Name", { exact: true }));
  await his.getByText("Elf · Wizard 5 · from bramble.pdf").waitFor();
  await his.getByText("1 spells matched to the rules").waitFor();
  await his.getByText("Spells not in the rules: Moonlit Supper").waitFor();
  await expectAccessible(his);
  await his.getByLabel("HP max").fill("40");
  await button(his, "Bring Bramble to the table").click();

  const sheet = his.getByRole("dialog", { name: "Bramble's sheet" });
  await sheet.getByLabel("32 of 40 hit points").waitFor();
  await sheet.getByRole("button", { name: "Roll initiative (+2)" }).click();
  await hers.getByRole("tab", { name: "Rolls" }).click();
  await hers.getByText("Bramble: initiative").first().waitFor();
  const [bramble] = campaign.characters.values();
  expect(bramble?.sheet).toMatchObject({
    hp: { current: 32, max: 40 },
    spellcasting: { ability: "int", spells: [{ slug: "fire-bolt" }] },
    attacks: [{ id: "w0", name: "Quarterstaff" }],
    inventory: [
      { name: "Quarterstaff", kind: "weapon", attackId: "w0" },
      { name: "Candle", kind: "gear", qty: 2 },
      { name: "A letter from home" },
    ],
  });
});

journey("where the PDF is only a picture, the numbers are copied in", async (stage) => {
  const { wren, milo, chat } = gatherTwo(stage);
  const campaign = stage.server.makeCampaign(wren, chat);
  stage.server.setPartyLevel(campaign, 3);
  const { page } = await startAs(stage, milo);
  await joinTable(stage, page, milo, campaign);

  await openBuilder(page, "Import a character sheet PDF");
  await choosePdf(page, {});
  await alert(
    page,
    "That PDF has no form fields to read (it may be a picture of a sheet).",
  ).waitFor();
  await button(page, "Back").click();
  await page.getByRole("button", { name: "Copy it in from another sheet" }).click();
  const classes = page.getByLabel(/^Class and level/);
  await expectFocusOn(classes);
  await expect.poll(() => classes.inputValue()).toBe("Fighter 3");
  await classes.fill("Wizard 3");
  await page.getByLabel("INT").fill("17");
  await button(page, "Arcana").click();
  await page.getByText("+3", { exact: true }).waitFor();
  await button(page, "Arcana").click();
  await button(page, "Arcana ★").waitFor();
  await page.getByLabel(/^Spells/).fill("fire bolt, Shield\n\nMoonlit Supper");
  await expectAccessible(page);
  await button(page, "Check it").click();
  await page.getByText("Wizard 3 · from what you copied in").waitFor();
  // Enter sends it from wherever one is.
  await page.getByLabel("Name", { exact: true }).fill("Thornwick");
  await page.keyboard.press("Enter");
  await page.getByRole("dialog", { name: "Thornwick's sheet" }).waitFor();
  const [thornwick] = campaign.characters.values();
  expect(thornwick?.sheet).toMatchObject({
    abilities: { int: 17 },
    skills: { arcana: 2 },
    hitDice: [{ die: 6, max: 3 }],
    spellcasting: { ability: "int", slots: { 0: { max: 4 }, 1: { max: 2 } } },
  });
});
