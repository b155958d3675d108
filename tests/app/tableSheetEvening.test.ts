// A player spends the evening in a sheet, and misses nothing of what happens at the table.
import type { Page } from "playwright-core";
import { journey } from "./support/journey";
import { button } from "./support/steps";
import { gatherTwo, startAtTable, token } from "./support/tabletop";
import { holdNext } from "./support/waits";

/** In the window that is open. */
const told = (page: Page, text: string) =>
  page.getByRole("dialog").getByRole("status").filter({ hasText: text });

journey("who reads a sheet sees their rolls, and when the table waits", async (stage) => {
  const { server } = stage;
  const { wren, milo, chat } = gatherTwo(stage);
  const campaign = server.makeCampaign(wren, chat, { tokens: [{ name: "Nib", x: 490, y: 490 }] });
  const scene = campaign.scene;
  if (!scene) throw new Error("There is no map.");
  const attacks = [{ id: "club", name: "Club", ability: "str", damage: "1d4", kind: "melee" }];
  const { id } = server.addCharacter(campaign, {
    name: "Bramble",
    owner: milo,
    sheet: { attacks },
  });
  server.placeToken(wren, scene.id, { characterId: id, x: 420, y: 490 });
  const [hers, his] = await startAtTable(stage, campaign, milo);
  const sheet = his.getByRole("dialog", { name: "Bramble's sheet" });

  await button(his, "Open the full sheet").click();
  await holdNext(his, "rollCard");
  server.loadDice(13);
  await sheet.getByRole("button", { name: /Perception/ }).click();
  await told(his, "Bramble: Perception").getByText("13", { exact: true }).first().waitFor();

  // What he rolls there counts in the fight.
  server.loadDice(2);
  await button(hers, "Roll initiative").click();
  await told(his, "Roll for initiative!").waitFor();
  server.loadDice(18);
  await sheet.getByRole("button", { name: /^Roll initiative/ }).click();
  await told(his, "Your turn · Round 1").waitFor();

  await hers.getByRole("tab", { name: "Add", exact: true }).click();
  await hers.getByRole("button", { name: "Guard: open the stat block" }).click();
  await sheet.getByRole("tab", { name: "Actions" }).click();
  await sheet.getByRole("button", { name: "Roll Club to hit" }).click();
  server.loadDice(19, 3);
  await token(his, "Nib").getByRole("button").click();
  await told(hers, "Damage waiting for you").waitFor();
  await hers.keyboard.press("Escape");
  await button(hers, "Apply").click();
});
