/*
 * Covers two parts of the settings that have to do with games. In the first journey a running
 * program is declared a game, renamed, hidden and shown again, with Milo's screen as the witness,
 * and then the overlay is switched off for it and tried out. The second fills the board of a
 * profile and compares the result with what the server holds.
 */
import { expect } from "vitest";
import { expectAccessible, journey } from "./support/journey";
import { startAmongFriends } from "./support/mainScreen";
import { openSettings } from "./support/settings";
import { button, startAs } from "./support/steps";

/**
 * Serves both as the program that is started and as the value of its option in the list of running
 * programs.
 */
const GAME = "mothquest.exe";

journey("I say what is a game, who sees it and what lies over it", async (stage) => {
  const { app, milo } = await startAmongFriends(stage, { platform: "win32" });
  const { page, system } = app;
  const { page: milosPage } = await startAs(stage, milo, { computer: "milo's" });
  const atMilos = milosPage.getByRole("main").getByRole("listitem").filter({ hasText: "wren" });
  // The overlay's window may exist while hidden, so its being there is not enough. It is a
  // function because the answer has to be asked for again on each poll.
  const isOverlayShown = async () =>
    (await system.windows()).some(({ url, visible }) => url.endsWith("#overlay") && visible);

  await system.startProgram(GAME, "Moth Quest 1.2 (beta)");
  const settings = await openSettings(page, "General");
  await button(page, "Add a game").click();
  await settings.getByLabel("Pick the game from what's running").selectOption(GAME);
  const name = settings.getByLabel("Name friends will see");
  // The window title is offered as the name, version and all, so that the person only has to trim
  // it.
  expect(await name.inputValue()).toBe("Moth Quest 1.2 (beta)");
  await name.fill("Moth Quest");
  await name.press("Enter");
  await settings.getByRole("list", { name: "Your games" }).getByText("Moth Quest").waitFor();
  await atMilos.getByText("Playing Moth Quest").waitFor();

  await button(page, "Never show this game").click();
  const hidden = settings.getByRole("list", { name: "Hidden games" });
  await hidden.getByText("Moth Quest").waitFor();
  await atMilos.getByText("Online").waitFor();
  await expectAccessible(page);
  await button(page, "Show again").click();
  await atMilos.getByText("Playing Moth Quest").waitFor();

  // The game is still running and shown again, which is why the overlay comes up at once.
  await button(page, "Game overlay").click();
  await expect.poll(isOverlayShown).toBe(true);
  await settings.getByRole("switch", { name: "Overlay in Moth Quest" }).click();
  await settings.getByText("Overlay off").waitFor();
  await expect.poll(isOverlayShown).toBe(false);
  await expectAccessible(page);

  // Trying it out works although the overlay was just switched off for the game that is running.
  await button(page, "Try it").click();
  await button(page, "Stop").waitFor();
  const overlay = await app.overlayPage();
  await button(overlay, "Close overlay").waitFor();
  // Escape inside the overlay ends the trial, which is what brings "Try it" back for the next
  // press.
  await overlay.keyboard.press("Escape");
  await button(page, "Try it").click();
  await button(page, "Stop").waitFor();
  // Leaving for another section has to end a trial too, without Stop being pressed.
  await button(page, "About").click();
  await expect.poll(isOverlayShown).toBe(false);
});

journey("I put games that I love and a note on my board", async (stage) => {
  const { server } = stage;
  // Chess gets no cover, which is why its entry in the expected board has none.
  server.addCovers("Knight's Kettle", "Tidepool Tycoon");
  const { app, wren } = await startAmongFriends(stage);
  server.playGame(wren, "Chess", 12);
  const { page } = app;
  await openSettings(page, "Profile");
  const editor = (title: string) => page.getByRole("dialog", { name: title });

  await button(page, "+ Add to your board").click();
  await editor("Add to your board").getByRole("button", { name: "Favorite games" }).click();
  const games = editor("Favorite games");
  await games.getByRole("button", { name: "Chess Played on Nimbro" }).click();
  await games.getByLabel("Find a game").fill("Knight's");
  await games.getByRole("button", { name: "Knight's Kettle 2012" }).click();
  await games.getByText("Pictures: game info by IGDB").waitFor();
  await expectAccessible(page);
  await button(page, "Done").click();

  await button(page, "+ Add to your board").click();
  await editor("Add to your board").getByRole("button", { name: "Note" }).click();
  await editor("Note").getByLabel("A few words").fill("Soup on Thursdays");
  // Escape drops the note about Thursdays. Had it been kept, the board would hold two notes at the
  // end, or the wrong one.
  await page.keyboard.press("Escape");
  await button(page, "+ Add to your board").click();
  await editor("Add to your board").getByRole("button", { name: "Note" }).click();
  await editor("Note").getByLabel("A few words").fill("Soup on Fridays");
  await button(page, "Done").click();
  await button(page, "Save").click();
  // Any text will do as the cover, since only its presence matters. The keys are the names in
  // small letters, as in "knight's kettle".
  const cover = expect.any(String);
  await expect
    .poll(() => wren.board)
    .toEqual([
      {
        kind: "games",
        games: [
          { key: "chess", name: "Chess" },
          { key: "knight's kettle", name: "Knight's Kettle", cover },
        ],
      },
      { kind: "note", text: "Soup on Fridays" },
    ]);
});
