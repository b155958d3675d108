import { expect } from "vitest";
import { expectAccessibleDayAndNight, journey } from "./support/journey";
import { startAmongFriends } from "./support/mainScreen";
import { openSettings } from "./support/settings";

journey("I link where I stream and play, and choose who hears of it", async (stage) => {
  const { server } = stage;
  const { app, wren, milo, suki } = await startAmongFriends(stage);
  const theo = server.addPerson({ username: "theo", displayName: "Theo" });
  server.befriend(wren, theo);
  const told: string[] = [];
  for (const friend of [milo, suki, theo]) {
    server.listenAs(friend, (event, payload) => {
      if (event === "friend:live" && Object(payload).alert) told.push(friend.displayName);
    });
  }

  const settings = await openSettings(app.page, "Connections");
  const press = (name: string) => settings.getByRole("button", { name, exact: true }).click();
  async function link(site: string): Promise<void> {
    const before = await app.system.openedOutside();
    await press(`Link ${site}`);
    await settings.getByText(`Finish signing in on ${site}'s page`).waitFor();
    await expect.poll(app.system.openedOutside).toHaveLength(before.length + 1);
    const signInPage = (await app.system.openedOutside()).at(-1) ?? "";
    await fetch(signInPage, { method: "POST" });
    await settings.getByText(`${site} is linked.`).waitFor();
  }

  await link("Twitch");
  await settings.getByText("Only friends I choose").click();
  await settings.getByRole("checkbox", { name: "Theo" }).waitFor();
  const first = server.hold("PATCH /connections/twitch");
  await settings.getByRole("checkbox", { name: "Suki" }).check();
  await first.arrived;
  await settings.getByRole("checkbox", { name: "Milo" }).check();
  first.release();
  await expect.poll(() => wren.accounts.twitch?.settings.chosen).toEqual([suki.id, milo.id]);
  await settings.getByText("2 friends picked").waitFor();

  server.goLiveOn(wren, { title: "Lanterns until midnight" });
  await settings.getByText("live now · Lanterns until midnight").waitFor();
  expect(told.toSorted()).toEqual(["Milo", "Suki"]);

  await link("Steam");
  await press("Sync now");
  await settings.getByText("Synced 4 games from Steam.").waitFor();
  await settings.getByText("4 games · synced just now").waitFor();
  await expectAccessibleDayAndNight(app);

  await press("Unlink Steam");
  const question = app.page.getByRole("alertdialog", { name: "Unlink Steam?" });
  await question.getByRole("button", { name: "Unlink" }).click();
  await settings.getByRole("button", { name: "Link Steam" }).waitFor();
  expect(wren.games.size).toBe(0);
});
