// The bridge to a server on Discord, as those who run a constellation see it.
import { expect } from "vitest";
import { flyIn, startInConstellation } from "./support/constellation";
import { openSettingsAt } from "./support/constellationSettings";
import { expectAccessibleDayAndNight, journey } from "./support/journey";
import { alert, button, expectFocusOn } from "./support/steps";

const RECORD = "GET /constellations/:id/discord";

journey("I bring the lost bot back to Discord, and pair its channels anew", async (stage) => {
  const { server } = stage;
  const { app, wren, suki, pond, general, sightings } = await startInConstellation(stage);
  const { page, system } = app;
  server.addRole(pond, { name: "Keeper", permissions: ["manageConstellation", "manageNebulas"] });
  server.setRoles(pond, wren, "Keeper");
  const channels = [
    { id: "1", name: "general" },
    { id: "2", name: "Toads!", parent: "Watching" },
    { id: "3", name: "Pond", voice: true },
  ];
  server.addBridgeBot(suki, pond, { name: "Newts", channels });
  server.pairChannel(suki, pond, { discordChannelId: "1", nebulaId: general.id });
  server.loseBridgeBot(pond);

  await flyIn(page);
  await openSettingsAt(page, "Discord bridge");
  const lost = alert(page, "Nimbro Bridge isn’t in Newts any more");
  await lost.waitFor();
  await button(page, "Add to Discord").dblclick();
  await page.getByText("Waiting for Discord…").waitFor();
  const [botPage = "", ...others] = await system.openedOutside();
  expect(others).toEqual([]);
  await fetch(botPage, { method: "POST" });
  await lost.waitFor({ state: "detached" });

  const row = (name: string) => page.getByRole("article", { name });
  const act = (name: string, what: string) => row(name).getByRole("button", { name: what });
  await act("general", "Pause").dblclick();
  await row("general").getByText("Paused").waitFor();
  await act("general", "Resume").press("Enter");
  await row("general").getByText("Live").waitFor();
  await expectFocusOn(act("general", "Pause"));

  // The record from before must not bring the pair back.
  const late = server.hold(RECORD);
  await button(page, "Refresh Discord channels").first().click();
  await late.arrived;
  await act("general", "Unpair").press("Enter");
  await row("general").getByText("Discord only").waitFor();
  await expectFocusOn(row("general"));
  late.release();
  const answers = () => server.requestsTo(RECORD).map(({ status }) => status);
  await expect.poll(answers).not.toContain(null);
  await row("general").getByText("Discord only").waitFor();

  // By the keyboard alone: from row to row, and in one of them to its choice.
  await page.keyboard.press("Tab");
  await page.keyboard.press("Tab");
  await page.keyboard.press("Enter");
  await row("general").getByRole("option", { name: "#general" }).waitFor();
  await page.keyboard.press("ArrowDown");
  await page.keyboard.press("Enter");
  await row("general").getByText("# sightings").waitFor();
  await expectFocusOn(row("general"));
  await page.keyboard.press("ArrowDown");
  await expectFocusOn(row("Toads!"));
  await act("Toads!", "+ New #toads").press("Enter");
  await row("Toads!").getByText("# toads", { exact: true }).waitFor();
  expect(pond.nebulas.find(({ name }) => name === "toads")?.categoryId).toBe(sightings.categoryId);

  await row("Pond").getByRole("combobox").selectOption("Reeds");
  await act("Pond", "Unpair").click();
  await row("Pond").getByText("Discord only").waitFor();

  server.removeDiscordChannel(pond, "Toads!");
  const gone = page.getByRole("list", { name: "Not in Discord any more" });
  await gone.getByRole("button", { name: "Unpair" }).press("Enter");
  await gone.waitFor({ state: "detached" });
  await expectFocusOn(row("general"));

  server.makeDiscordChannel(pond, { name: "tadpoles" });
  await row("tadpoles").getByText("New on Discord").waitFor();
  await page.getByRole("switch", { name: "Edits and deletes" }).click();
  await page.getByRole("switch", { name: "Edits and deletes", checked: false }).waitFor();
  await button(page, "Post in Nimbro").dblclick();
  await expect.poll(() => sightings.chat.messages.map(({ body }) => body)).toHaveLength(1);
  await expectAccessibleDayAndNight(app);

  await button(page, "Turn off").click();
  await button(page, "Add to Discord").waitFor();
  expect(sightings.chat.messages).toHaveLength(1);
});
