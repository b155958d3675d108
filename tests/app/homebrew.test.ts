// A game master makes something up, and her player plays with it.
import type { Locator, Page } from "playwright-core";
import { expectAccessible, journey } from "./support/journey";
import { button, expectFocusOn } from "./support/steps";
import { expectNote, gatherTwo, startAtTable } from "./support/tabletop";

async function openLibrary(page: Page): Promise<void> {
  await button(page, "Campaign hub").click();
  await page.getByRole("tab", { name: "Homebrew" }).click();
}

const openKind = (page: Page, kind: string) =>
  page.getByRole("navigation", { name: "Kinds" }).getByRole("button", { name: kind }).click();
const nameBox = (page: Page) => page.getByLabel("Name", { exact: true });
const entry = (page: Page, name: string): Locator =>
  page.getByRole("list", { name: "Entries" }).getByRole("button", { name });

journey("an item and a species are made up, shared, read and chosen", async (stage) => {
  const { wren, milo, chat } = gatherTwo(stage);
  const campaign = stage.server.makeCampaign(wren, chat);
  const [hers, his] = await startAtTable(stage, campaign, milo);

  await openLibrary(hers);
  await hers.getByText("Nothing here yet.").waitFor();
  await button(hers, "+ New item").click();
  await expectFocusOn(nameBox(hers));
  await hers.keyboard.type("The Last Lamp");
  await hers.getByLabel("What it does").fill("It is looking for you, too.\n".repeat(40));
  await hers.getByLabel("Weight (lb)").fill("2.5");
  await hers.getByLabel("Players can see it").check();
  await expectNote(hers, "Saved.", () => button(hers, "Save").click());
  await entry(hers, "The Last Lamp Shared").waitFor();
  await expectNote(hers, "The Last Lamp is in the party loot. Give it to someone there.", () =>
    button(hers, "Add to party loot").click(),
  );

  await openKind(hers, "Species");
  await button(hers, "+ New species").click();
  await nameBox(hers).fill("Candlefolk");
  await hers.getByLabel(/^Traits/).fill("Drips: When warm.");
  await hers.getByLabel("Players can see it").check();
  // Nobody loses that by a press beside it.
  await openKind(hers, "Feats");
  const question = hers.getByRole("alertdialog", { name: "Discard what you wrote?" });
  await question.getByRole("button", { name: "Cancel" }).click();
  await button(hers, "Save").click();
  await entry(hers, "Candlefolk Shared").waitFor();
  await button(hers, "+ New species").click();
  await nameBox(hers).fill("Moths");
  await button(hers, "Save").click();
  await entry(hers, "Moths Hidden").waitFor();
  await expectAccessible(hers);

  await openLibrary(his);
  await entry(his, "The Last Lamp").click();
  await his.getByText("It is looking for you, too.").waitFor();
  await expectAccessible(his);
  await openKind(his, "Species 1");
  await entry(his, "Candlefolk").click();
  await his.getByText("Drips. When warm.").waitFor();
  await button(his, "Back to the table").click();
  await button(his, "Bring or build your character").click();
  await his.getByRole("button", { name: /^Build a new character/ }).click();
  await his.getByRole("button", { name: /^Candlefolk.*Your game master's/ }).click();

  await button(hers, "Delete").click();
  await hers
    .getByRole("alertdialog", { name: "Delete Moths?" })
    .getByText("Delete", { exact: true })
    .click();
  await entry(hers, "Moths Hidden").waitFor({ state: "detached" });
  await hers.getByText("Pick something on the left, or make something new.").waitFor();
  await expectFocusOn(hers.getByRole("region", { name: "Homebrew entry" }));
});
