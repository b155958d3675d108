// Two people roll dice at one table, each in a window of their own.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { journey } from "./support/journey";
import { button, expectFocusOn } from "./support/steps";
import { startAtTable } from "./support/tabletop";
import { holdNext } from "./support/waits";

/**
 * Exact, because "Total 2" would otherwise fit "Total 20" as well.
 */
const roll = (page: Page, name: string) => page.getByRole("group", { name, exact: true });
const share = (page: Page) => page.getByRole("combobox", { name: "Who sees your rolls" });

journey("everybody sees the rolls that are for them", async (stage) => {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren", displayName: "Wren" });
  const milo = server.addPerson({ username: "milo", displayName: "Milo" });
  const suki = server.addPerson({ username: "suki", displayName: "Suki" });
  const chat = server.addChat({ members: [wren, milo, suki], name: "Lanterns" });
  const campaign = server.makeCampaign(wren, chat, {
    tokens: [
      { name: "Wolf", x: 70, y: 70, controlledBy: [milo.id] },
      { name: "Ogre", x: 420, y: 70 },
    ],
  });
  // Rolled before anybody opens the table, so the pages get them as history. Each is a plain
  // number that is its own total, from "Suki: 1. Total 1" up to 130, which makes the oldest easy
  // to name.
  for (let count = 1; count <= 130; count++) server.roll(suki, campaign, `${count}`);
  const [hers, his] = await startAtTable(stage, campaign, milo);
  for (const page of [hers, his]) await page.getByRole("tab", { name: "Rolls" }).click();

  // By a button, with Shift, and typed.
  server.loadDice(4, 17, 3, 5);
  // Shift turns the d20 into two, of which the higher counts: 4 and 17 give 17. It is let go
  // afterwards, or the later clicks would be made with it too.
  await his.keyboard.down("Shift");
  await button(his, "d20").click();
  await his.keyboard.up("Shift");
  await roll(his, "You: 2d20kh1. Total 17").waitFor();
  await roll(hers, "Milo: 2d20kh1. Total 17").waitFor();
  const box = his.getByRole("textbox", { name: "Roll: dice like 2d6+3" });
  // The dice left are 3 and 5, and with the 3 added that makes 11. What follows the # stands in
  // the roll's name in place of the dice.
  await box.fill("/roll 2d6+3 # Torch");
  await box.press("Enter");
  await roll(hers, "Milo: Torch. Total 11").waitFor();
  await expect.poll(() => box.inputValue()).toBe("");

  // To the game master alone, and to somebody else.
  server.loadDice(2, 3, 4);
  await share(his).selectOption("gm");
  await button(his, "d6").click();
  await roll(hers, "Milo: 1d6. Total 2").getByText("GM only").waitFor();
  await share(his).selectOption("whisper");
  await his.getByRole("checkbox", { name: "Suki" }).check();
  await button(his, "d8").click();
  await roll(his, "You: 1d8. Total 3").getByText("Whisper to Suki").waitFor();
  // Counting doesn't wait, so a roll made after the whisper has to reach Milo first. By then the
  // whisper would have had time to show up on Wren's page.
  await button(hers, "d10").click();
  await roll(his, "Wren: 1d10. Total 4").waitFor();
  expect(await roll(hers, "Milo: 1d8. Total 3").count()).toBe(0);

  // By keys to the first of all, of which only few are drawn.
  await button(his, "Show older rolls").click();
  await button(his, "Show older rolls").waitFor({ state: "detached" });
  // Milo's list now holds 135 rolls: Suki's 130, his own four and Wren's one. End goes from the
  // newest to the oldest, which has to be drawn before it can take the focus.
  await roll(his, "Wren: 1d10. Total 4").focus();
  await his.keyboard.press("End");
  const first = roll(his, "Suki: 1. Total 1");
  await expectFocusOn(first);
  expect(await his.getByRole("list", { name: "Rolls" }).getByRole("listitem").count()).toBeLessThan(
    40,
  );

  // A natural 20 concerns everybody, but takes nobody from what they read.
  const place = await first.boundingBox();
  // Held before the roll is made, since a timer that is already running can't be caught. The card
  // then stays while the list is measured.
  const goes = await holdNext(his, "rollCard");
  server.loadDice(20);
  await button(hers, "d20").click();
  await his.getByRole("status").getByText("Natural 20!").waitFor();
  expect(await first.boundingBox()).toEqual(place);
  await goes();
  await his.getByText("Natural 20!").waitFor({ state: "detached" });

  // The tokens come in the order in which the campaign was given them.
  const [wolf, ogre] = campaign.scene?.tokens.values() ?? [];
  if (!wolf || !ogre) throw new Error("There is nobody to fight.");
  // Both pages show the attack, and each has a timer of its own, so both are held before it
  // happens.
  const ends = [await holdNext(hers, "attack"), await holdNext(his, "attack")];
  server.attack(milo, wolf, ogre, { amount: 7 });
  for (const page of [hers, his]) await page.getByText("−7").waitFor({ state: "attached" });
  // Each end waits until its page has set the timer, so this also fails if one of them never
  // showed the attack through.
  await Promise.all(ends.map((end) => end()));
});
