// What belongs to the party is shared out, and its game master writes down whom they have met.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { paint } from "../../dev/server/media/paint";
import { expectAccessible, journey } from "./support/journey";
import { button, chooseFile, expectFocusOn } from "./support/steps";
import { expectNote, gatherTwo, startAtTable } from "./support/tabletop";

async function openTab(page: Page, name: string): Promise<void> {
  await page.getByRole("tab", { name }).click();
}

const item = (page: Page, name: string) =>
  page.getByRole("list", { name: "Items" }).getByRole("listitem").filter({ hasText: name });
const entry = (page: Page, name: string) =>
  page.getByRole("list", { name: "Entries" }).getByRole("button", { name });

journey("a party shares its loot, and reads of whom it has met", async (stage) => {
  const { server } = stage;
  const { wren, milo, chat } = gatherTwo(stage);
  const campaign = server.makeCampaign(wren, chat);
  const bramble = server.addCharacter(campaign, { name: "Bramble", owner: milo });
  server.addCharacter(campaign, { name: "Oatis", owner: wren });
  server.addLoot(campaign, { items: [{ name: "Rope", qty: 3, notes: "Damp." }, { name: "Lamp" }] });
  const [hers, his] = await startAtTable(stage, campaign, milo);
  await Promise.all([button(hers, "Campaign hub").click(), button(his, "Campaign hub").click()]);
  const strike = () => server.hurt(campaign, bramble, 1);

  await Promise.all([openTab(hers, "Party loot"), openTab(his, "Party loot")]);
  await hers.getByLabel("New item").fill("A crown of moss");
  await hers.keyboard.press("Enter");
  await item(his, "A crown of moss").waitFor();
  strike();
  // Saved by leaving the field, which the press does.
  await hers.getByLabel("GP").fill("101");
  await expectNote(hers, "Everyone got 50 gp.", () =>
    button(hers, "Split evenly (50 gp each)").click(),
  );
  await his.getByText("1 gp").waitFor();

  await item(hers, "A crown of moss").getByRole("combobox").selectOption("Bramble");
  await item(his, "A crown of moss").waitFor({ state: "detached" });
  await item(hers, "Rope").getByRole("button", { name: "Remove" }).click();
  await expectFocusOn(item(hers, "Lamp").getByRole("button", { name: "Remove" }));
  await item(his, "Rope").waitFor({ state: "detached" });
  await expectAccessible(hers);

  await openTab(hers, "Journal");
  await button(hers, "+ New entry").click();
  await expectFocusOn(hers.getByLabel("Name"));
  await hers.keyboard.type("Old Glim");
  const buffer = paint("lane", { width: 120, height: 80 });
  await chooseFile(button(hers, "Add a picture"), {
    name: "glim.png",
    mimeType: "image/png",
    buffer,
  });
  await button(hers, "Change picture").waitFor();
  await hers.getByLabel("What players know").fill("Only talks about the weather.");
  await hers.getByLabel("Game master notes").fill("Has the key.");
  strike();
  server.writeJournal(wren, campaign, { name: "Gulp" });
  await entry(hers, "Gulp").click();
  await entry(hers, "Old Glim").click();
  await button(hers, "Save").click();

  await openTab(his, "Journal");
  await entry(his, "Old Glim").click();
  const page = his.getByRole("article");
  await page.getByText("Only talks about the weather.").waitFor();
  await expect
    .poll(() => page.locator("img").evaluate((img) => (img as HTMLImageElement).naturalWidth))
    .toBe(120);
  expect(await his.getByText("Has the key.").count()).toBe(0);
  await expectAccessible(his);

  await button(his, "Back to the table").click();
  await button(his, "Open the full sheet").click();
  await his.getByRole("tab", { name: "Inventory" }).click();
  await expect.poll(() => his.getByLabel("Item name").inputValue()).toBe("A crown of moss");
  expect(bramble.sheet.coins?.gp).toBe(50);
});
