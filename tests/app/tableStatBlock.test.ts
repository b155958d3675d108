// A game master runs a goblin from its stat block. The player meets it, and learns none of its numbers.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { expectAccessible, journey } from "./support/journey";
import { button, status } from "./support/steps";
import { expectNote, gatherTwo, startAtTable, token } from "./support/tabletop";

const dialog = (page: Page, name: string) => page.getByRole("dialog", { name, exact: true });

journey("a game master looks at a monster, places and changes it, and attacks", async (stage) => {
  const { server } = stage;
  const { wren, milo, chat } = gatherTwo(stage);
  const campaign = server.makeCampaign(wren, chat);
  campaign.settings.gmApprovesDamage = false;
  const sheet = { hp: { max: 20 }, ac: 12 };
  const { id: characterId } = server.addCharacter(campaign, {
    name: "Bramble",
    owner: milo,
    sheet,
  });
  const scene = campaign.scene;
  if (!scene) throw new Error("There is no map.");
  server.placeToken(wren, scene.id, { characterId, x: 70, y: 70 });
  const [hers, his] = await startAtTable(stage, campaign, milo);
  const tab = (name: string) => hers.getByRole("tab", { name }).click();

  // What she rolls for it holds for those that she places.
  await tab("Add");
  await hers.getByLabel("Find a monster").fill("goblin");
  await button(hers, "Goblin: open the stat block").click();
  const monster = dialog(hers, "Goblin: stat block");
  await monster.getByRole("img", { name: "7 of 7 hit points, healthy" }).waitFor();
  await expectAccessible(hers);
  server.loadDice(6, 5);
  await expectNote(hers, "Goblin will have 11 hit points.", () =>
    monster.getByRole("button", { name: "Reroll HP (2d6)" }).click(),
  );
  await monster.getByRole("img", { name: "11 of 11 hit points, healthy" }).waitFor();
  await expectNote(hers, "3 × Goblin on the map, hidden from players.", () =>
    monster.getByRole("button", { name: "Place 3, hidden" }).click(),
  );
  const goblins = [...campaign.characters.values()].filter(({ kind }) => kind === "npc");
  expect(goblins.map(({ sheet }) => sheet.hp)).toEqual(
    Array.from({ length: 3 }, () => ({ current: 11, max: 11, temp: 0 })),
  );
  await expectNote(hers, "Goblin is on the map.", () =>
    monster.getByRole("button", { name: "Place on the map" }).click(),
  );
  await token(his, "Goblin").waitFor();
  expect([await token(hers, "Goblin").count(), await token(his, "Goblin").count()]).toEqual([4, 1]);
  await button(hers, "Close stat block").click();

  // The one in sight is selected. Its copy learns to throw.
  await tab("Sheet");
  await button(hers, "Stat block").click();
  await button(hers, "Edit a copy").click();
  const copy = dialog(hers, "Goblin (copy)'s sheet");
  await copy.getByRole("tab", { name: "Actions" }).click();
  await button(hers, "+ Add attack").click();
  const form = copy.getByRole("form", { name: "New attack" });
  await form.getByLabel("Attack name").fill("Frying pan");
  await form.getByLabel("Attack type").selectOption("Ranged");
  await form.getByLabel("Damage dice").fill("0d6");
  await form.getByLabel("Range or properties").fill("300 ft");
  await hers.keyboard.press("Enter");
  await form.getByText("You can roll 1 to 100 dice at once.").waitFor();
  await form.getByLabel("Damage dice").fill("1d6");
  await hers.keyboard.press("Enter");
  await button(hers, "Frying pan notes: none (change)").click();
  await hers.keyboard.type("Still hot");
  // Whatever is pressed next gets the press, and the focus.
  await copy.getByLabel("Resource name").click();
  await button(hers, "Frying pan notes: Still hot (change)").waitFor();
  await hers.keyboard.type("Lid");
  await hers.keyboard.press("Enter");
  await button(hers, "Use one Lid").waitFor();
  await button(hers, "Close sheet").click();
  await tab("Add");
  await button(hers, "Place: Goblin (copy)").click();
  await token(his, "Goblin (copy)").waitFor();

  await tab("Sheet");
  await button(hers, "Stat block").click();
  await dialog(hers, "Goblin (copy): stat block").waitFor();
  await button(hers, "Roll Frying pan to hit (+1)").click();
  await status(hers, "Frying pan: click the token to attack").waitFor();
  server.loadDice(19, 6);
  await expectNote(hers, "Frying pan hits Bramble.", () =>
    token(hers, "Bramble").getByRole("button").click(),
  );
  await his.getByRole("button", { name: "Bramble, 15 of 20 hit points" }).waitFor();

  await his.getByRole("tab", { name: "Rolls" }).click();
  await his.getByText("No rolls yet").waitFor();
  await hers.getByRole("tab", { name: "Rolls" }).click();
  await hers.getByText("Goblin: hit points").waitFor();
});
