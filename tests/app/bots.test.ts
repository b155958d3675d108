// Those in a constellation who are no people, and the people of it who are on Discord.
import { expect } from "vitest";
import { flyIn, nebulaRow, startInConstellation } from "./support/constellation";
import { settingsDialog } from "./support/constellationSettings";
import { messageBox, messageRow, write } from "./support/conversation";
import { expectAccessible, journey } from "./support/journey";
import { button, expectFocusOn } from "./support/steps";
import { holdNext } from "./support/waits";

journey("a bot that has just come answers my presses and my commands", async (stage) => {
  const { server } = stage;
  const { app, pond, general } = await startInConstellation(stage);
  const { page } = app;
  await flyIn(page);
  await nebulaRow(page, "general").click();

  const bot = server.addBot(pond, "Newt Bot");
  const buttons = [
    { id: "feed", label: "Feed them", style: "primary" },
    { id: "scare", label: "Scare them", style: "danger" },
  ];
  server.postWithButtons(bot, general, { body: "The newts are up.", buttons }, () => "They wave.");
  await button(page, "Feed them").click();
  await page.getByText("The bot didn't answer. Try again").waitFor();
  server.goOnline(bot);
  const letGo = await holdNext(page, "botReply");
  await button(page, "Feed them").press("Enter");
  await messageRow(page, "The newts are up").getByText("They wave.").waitFor();
  await expectFocusOn(page.getByRole("button", { name: /^Feed them|^Sent/ }));
  await expectAccessible(page);
  await letGo();
  await page.getByText("They wave.").waitFor({ state: "detached" });

  server.offerCommands(pond, bot, [
    {
      name: "count",
      description: "Counts what you name",
      onRun: (_, { chat }, text) => server.say(bot, chat, `Nine ${text}.`),
    },
  ]);
  await messageBox(page).click();
  await expect
    .poll(async () => {
      await messageBox(page).fill("");
      await messageBox(page).fill("/c");
      return page.getByRole("option", { name: /^\/count/ }).count();
    })
    .toBe(1);
  await page.keyboard.press("Enter");
  await page.keyboard.type("newts");
  await page.keyboard.press("Enter");
  await messageRow(page, "Nine newts.").waitFor();
  server.goOffline(bot);
  await write(page, "/count herons");
  await page.getByText("The bot didn't answer. It may be offline.").waitFor();
  await expect.poll(() => messageBox(page).inputValue()).toBe("/count herons");
});

journey("I see who is on Discord, and say what becomes of new channels there", async (stage) => {
  const { server } = stage;
  const { app, wren, suki, pond, reeds } = await startInConstellation(stage);
  const { page } = app;
  server.addRole(pond, { name: "Keeper", permissions: ["manageConstellation", "manageNebulas"] });
  server.setRoles(pond, wren, "Keeper");
  server.addBridgeBot(suki, pond, { channels: [{ id: "7", name: "Lounge", voice: true }] });
  server.pairChannel(suki, pond, { discordChannelId: "7", nebulaId: reeds.id });
  await flyIn(page);
  await nebulaRow(page, "general").click();

  const lounge = page.getByRole("group", { name: "Discord #Lounge" });
  await lounge.getByText("Paired with Discord").waitFor();
  const category = page.getByRole("button", { name: /^Watching/ });
  await category.click();
  await lounge.waitFor({ state: "detached" });
  server.joinDiscordVoice(pond, "Lounge", [{ name: "Ann", avatar: null }]);
  await lounge.getByText("Ann", { exact: true }).waitFor();
  await lounge.getByText("Open in Discord").click();
  await expect
    .poll(async () => (await app.system.openedOutside()).at(-1))
    .toMatch(/^https:\/\/discord\.com\/channels\/\d+\/7$/);
  await nebulaRow(page, "general").and(page.locator("[aria-current]")).waitFor();

  await category.click();
  for (const name of ["frog-songs", "old-news", "pond-life"])
    server.makeDiscordChannel(pond, { name, parent: "Talk" });
  await page.getByText("New channel on Discord: #frog-songs").waitFor();
  await expectAccessible(page);
  // What I write stays in sight.
  const card = await page.getByRole("region", { name: "News" }).boundingBox();
  const box = await messageBox(page).boundingBox();
  expect((card?.y ?? Number.NaN) + (card?.height ?? 0)).toBeLessThanOrEqual(box?.y ?? 0);

  await button(page, "Make a nebula and bridge").click();
  await nebulaRow(page, "frog-songs").waitFor();
  await page.getByText("#old-news").waitFor();
  await button(page, "Not now").click();
  await page.getByText("#pond-life").waitFor();
  await button(page, "Bridge manually…").click();
  await settingsDialog(page, "Discord bridge").waitFor();
  await page.keyboard.press("Escape");
  await page.getByText("New channel on Discord: #pond-life").waitFor();
});
