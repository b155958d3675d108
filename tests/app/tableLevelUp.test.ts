// A wizard learns enough for two levels, and then puts on armor all the same. The game master reads along.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { expectAccessible, journey } from "./support/journey";
import { button, expectFocusOn, status } from "./support/steps";
import { expectNote, gatherTwo, startAtTable } from "./support/tabletop";
import { holdNext } from "./support/waits";

const tab = (page: Page, name: string) => page.getByRole("tab", { name, exact: true });
const row = (page: Page, text: string) => page.getByRole("listitem").filter({ hasText: text });

async function openInventory(page: Page): Promise<void> {
  await button(page, "Open the full sheet").click();
  await tab(page, "Inventory").click();
}

const finish = (page: Page, level: number) =>
  expectNote(page, `Bramble is level ${level}.`, () =>
    button(page, `Finish level ${level}`).click(),
  );

journey("a wizard rises by two levels and puts on armor", async (stage) => {
  const { server } = stage;
  const { wren, milo, chat } = gatherTwo(stage);
  const campaign = server.makeCampaign(wren, chat);
  const { id } = server.addCharacter(campaign, {
    name: "Bramble",
    owner: milo,
    sheet: {
      rules: "2024",
      classes: [{ name: "Wizard", level: 2, hitDie: 6, caster: "full" }],
      abilities: { dex: 14, con: 14, int: 17 },
      hp: { max: 14 },
      hitDice: [{ die: 6, max: 2 }],
      spellcasting: { ability: "int" },
    },
  });
  const sheet = () => campaign.characters.get(id)?.sheet;
  const [hers, his] = await startAtTable(stage, campaign, milo);

  await button(his, "Open the full sheet").click();
  await button(his, "Level up").click();
  server.loadDice(5);
  await his.getByRole("button", { name: "Roll 1d6" }).click();
  await his.getByText("+7 hit points").waitFor();
  await tab(hers, "Rolls").click();
  await hers.getByText("Bramble: hit points for level 3", { exact: true }).waitFor();
  await button(his, "Evoker").click();
  await his.getByLabel("Search Wizard spells").fill("misty");
  await row(his, "Misty Step").getByRole("button", { name: "Pick" }).click();
  await expectAccessible(his);
  await finish(his, 3);

  await button(his, "Level up").click();
  await button(his, "More Intelligence").click();
  expect(await button(his, "Finish level 4").isEnabled()).toBe(false);
  await button(his, "More Constitution").click();
  await expectAccessible(his);
  await finish(his, 4);
  expect(sheet()).toMatchObject({
    classes: [{ level: 4, subclass: "Evoker" }],
    abilities: { con: 15, int: 18 },
    hp: { max: 27, current: 27 },
    hitDice: [{ die: 6, max: 4, used: 0 }],
    spellcasting: { spells: [{ slug: "misty-step", level: 2 }] },
  });

  await tab(his, "Inventory").click();
  await button(his, "+ Add from the rules").click();
  await his.keyboard.type("studded");
  await row(his, "Studded leather armor").getByRole("button", { name: "Add" }).click();
  await holdNext(his, "armorClass");
  await his.getByRole("switch", { name: "Studded leather armor equipped" }).click();
  await status(his, "AC 14 · was 10").waitFor();
  await his.getByLabel("How many Studded leather armor").fill("2");
  await his.keyboard.press("Escape");
  await expectAccessible(his);
  await his.keyboard.press("Escape");
  await expectFocusOn(button(his, "+ Add from the rules"));

  await tab(hers, "Sheet").click();
  await openInventory(hers);
  await hers
    .getByRole("switch", { name: "Studded leather armor equipped", checked: true })
    .waitFor();
  await hers.getByText("Carrying 13 / 150 lb").waitFor();
  await hers.getByLabel("gp", { exact: true }).fill("50");
  await hers.keyboard.press("Enter");
  await his.getByText("Carrying 14 / 150 lb").waitFor();
  expect(sheet()?.ac).toBe(14);
});
