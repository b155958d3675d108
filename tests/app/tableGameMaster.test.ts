// A game master steers the evening, and a player sees in a window of his own what comes of it.
import { expect } from "vitest";
import { journey } from "./support/journey";
import { button, status } from "./support/steps";
import { gatherTwo, onMap, startAtTable, token } from "./support/tabletop";
import { holdNext } from "./support/waits";

journey("a game master fills the map, pauses, shows and removes", async (stage) => {
  const { server } = stage;
  const { wren, milo, chat } = gatherTwo(stage);
  const campaign = server.makeCampaign(wren, chat, {
    tokens: [{ name: "Lamp", x: 70, y: 70, controlledBy: [milo.id] }],
  });
  const sheet = { classes: [{ name: "Bard", level: 3 }] };
  server.addCharacter(campaign, { name: "Bramble", owner: milo, sheet });
  const [hers, his] = await startAtTable(stage, campaign, milo);

  await hers.getByRole("tab", { name: "GM screen" }).click();
  await hers.getByText("1 player · level 3").waitFor();
  await hers.getByText("Nothing yet").waitFor();
  await hers.getByLabel("Add a monster").fill("goblin");
  await button(hers, "Place hidden: Goblin").click();
  await hers.getByText("1 Goblin (CR 1/4)").waitFor();
  await hers.getByText("Low", { exact: true }).waitFor();
  // The second press finds the button where the first did, though the list above it has grown.
  await button(hers, "Place hidden: Goblin Boss").click();
  await hers.getByText("1 Goblin Boss (CR 1)").waitFor();
  await hers.mouse.down();
  await hers.mouse.up();
  await hers.getByText("2 Goblin Boss (CR 1)").waitFor();
  await hers.getByText("450 XP of monsters").waitFor();

  await hers.getByLabel("Name", { exact: true }).fill("Mira, tavern keeper");
  await hers.getByLabel("Stat block").selectOption("Priest");
  await holdNext(hers, "tableNote");
  await button(hers, "Make").click();
  await status(hers, "Mira, tavern keeper is on the map.").waitFor();
  await hers.getByText("Beyond high").waitFor();
  await token(his, "Mira").waitFor();
  expect(await token(his, "Goblin").count()).toBe(0);

  await hers.getByLabel("Pause message").fill("Tea");
  await hers.keyboard.press("Enter");
  await button(hers, "Resume the table").waitFor();
  expect(campaign.live.paused).toEqual({ by: wren.id, message: "Tea" });
  await button(hers, "Resume the table").click();
  await button(hers, "Pause the table").waitFor();
  expect(campaign.live.paused).toBe(null);

  const lampBefore = await onMap(his, 70, 70);
  const [lamp, middle] = [await onMap(hers, 70, 70), await onMap(hers, 700, 490)];
  await hers.mouse.move(lamp.x, lamp.y);
  await hers.mouse.wheel(0, -500);
  await expect.poll(async () => (await onMap(hers, 700, 490)).x).toBeGreaterThan(middle.x);
  await holdNext(hers, "tableNote");
  await button(hers, "Move everyone’s view here").click();
  await status(hers, "Everyone’s view moved to where you’re looking.").waitFor();
  await expect.poll(async () => (await onMap(his, 70, 70)).x).toBeGreaterThan(lampBefore.x);

  await button(hers, "Lock all tokens").click();
  await button(hers, "Unlock all tokens").waitFor();
  expect(campaign.settings.tokensLocked).toBe(true);
  await hers.getByLabel("Spotlight a player").selectOption("Milo");
  await expect.poll(() => campaign.live.spotlight).toBe(milo.id);

  await button(hers, "Remove someone from the table…").click();
  await button(hers, "Remove").click();
  const question = hers.getByRole("alertdialog", { name: "Remove Milo from this table?" });
  await question.getByRole("button", { name: "Remove" }).click();
  await his.getByText("The game master removed you from this table.").waitFor();
  await hers.getByText("Only players can be removed.").waitFor();
  expect(campaign.live.spotlight).toBe(null);
});
