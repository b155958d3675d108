// All channels of a server on Discord are paired with nebulas in one go.
import { expect } from "vitest";
import { flyIn, startInConstellation } from "./support/constellation";
import { openSettingsAt, settingsDialog } from "./support/constellationSettings";
import { expectAccessible, journey } from "./support/journey";
import { chatHeading, notificationsOf, putWindow } from "./support/mainScreen";
import { button, expectFocusOn } from "./support/steps";

const PAIRS = "POST /constellations/:id/discord/pairs";

journey("by the keyboard, channels on Discord find their nebulas", async (stage) => {
  const { server } = stage;
  const { app, wren, suki, withSuki, pond, general, reeds } = await startInConstellation(stage);
  const { page, system } = app;
  server.addRole(pond, { name: "Keeper", permissions: ["manageConstellation", "manageNebulas"] });
  server.setRoles(pond, wren, "Keeper");
  server.addBridgeBot(wren, pond, {
    name: "Newt Keepers",
    channels: [
      { name: "General" },
      { name: "frog-facts", parent: "Watching" },
      { name: "reeds", voice: true },
    ],
  });
  // The preview scrolls.
  for (let at = 1; at <= 20; at++) server.addNebula(pond, { name: `creek-${at}` });
  await flyIn(page);
  await openSettingsAt(page, "Discord bridge");
  await button(page, "Set up channels").press("Enter");
  const wizard = settingsDialog(page, "Nimbro Bridge joined Newt Keepers");
  await expectFocusOn(wizard.getByLabel("Nebula for Discord #General"));
  await wizard.getByText("Matched").nth(1).waitFor();
  await expectAccessible(page);

  await button(page, "+ Make new nebulas for the 1 unpaired").press("Enter");
  await page.keyboard.press("Tab");
  await expectFocusOn(wizard.getByLabel("Nebula for Discord #General"));
  // Made over there meanwhile: nobody has picked anything for it.
  server.makeDiscordChannel(pond, { name: "toads" });
  await wizard.getByLabel("Nebula for Discord #toads").waitFor();

  const first = server.hold(PAIRS);
  await button(page, "Bridge 3 channels").press("Enter");
  await first.arrived;
  await page.keyboard.press("Escape");
  await button(page, "Bridging…").waitFor();
  expect(server.requestsTo(PAIRS)).toHaveLength(1);
  first.release();
  await wizard.getByText("3 channels are bridged. Let people know.").waitFor();
  await expectFocusOn(wizard.getByLabel("Post the note in each bridged Discord channel"));
  await expectAccessible(page);
  await button(page, "Post and finish").press("Enter");
  await wizard.waitFor({ state: "detached" });
  await expectFocusOn(button(page, "Set up channels"));
  expect(server.heardOnDiscord(pond).map(({ channel }) => channel)).toEqual([
    "General",
    "frog-facts",
  ]);
  expect(general.chat.messages.at(-1)?.body).toContain("shared with Newt Keepers");
  expect(pond.nebulas.map(({ name }) => name)).toContain("frog-facts");

  // A notification leads home in the middle of it. The pairs are made all the same.
  server.makeDiscordChannel(pond, { name: "ponds" });
  await button(page, "Set up channels").click();
  await button(page, "+ Make new nebulas for the 2 unpaired").click();
  const held = server.hold(PAIRS);
  await button(page, "Bridge 2 channels").click();
  await held.arrived;
  await putWindow(app, "behind");
  server.say(suki, withSuki, "Still on?");
  await expect.poll(() => notificationsOf(app)).toHaveLength(1);
  await system.pressNotification("Suki");
  await chatHeading(page, "Suki").waitFor();
  held.release();
  await expect
    .poll(() => pond.nebulas.filter(({ sharedWith }) => sharedWith.length > 0))
    .toHaveLength(4);
  expect(reeds.sharedWith).toEqual([]);
});
