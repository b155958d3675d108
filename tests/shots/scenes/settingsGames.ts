/*
 * Shows the settings that deal with games, and the tiles that can be added to a profile board.
 * playOnWindows starts a second, Windows copy of the app for the first kind, and those scenes
 * return its page. addToBoard stays in the ordinary window, so the tile scenes return nothing.
 */
import type { Page } from "playwright-core";
import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import { openSettings as openPage } from "../../app/support/settings";
import { arrive, button } from "../../app/support/steps";
import { openSettings } from "../openSettings";
import type { Props, Scenes } from "../scene";

/** Only Windows finds games: a window there, in which one has been played, with the settings open. */
async function playOnWindows({ page: first, server, me, start }: Props, section: string) {
  liveAmongFriends(server, me);
  // Read from the first page, so that the new window gets the same colour scheme and size as the
  // one it stands in for.
  const look = await first.evaluate(() => ({
    dark: matchMedia("(prefers-color-scheme: dark)").matches,
    size: { width: innerWidth, height: innerHeight },
  }));
  const app = await start({ platform: "win32", signedIn: me, computer: "gaming", ...look });
  const { page, system } = app;
  await arrive(page, me);
  await system.startProgram("GW2-64.exe", "Guild Wars 2");
  // "settings-activity" later picks this program by its file name from those running, so the two
  // must agree.
  await system.startProgram("mothquest.exe", "Moth Quest");
  // Done through the app's own bridge before the settings open, so the lists are already filled
  // when they are drawn. The steps run one after another, and the game turned off for the overlay
  // is one added just above.
  await page.evaluate(async () => {
    const { games, overlay } = window.nimbro;
    await games.add("kettle.exe", "Knights of the Kettle");
    await games.add("lastbus64.exe", "The Last Night Bus");
    await games.hide("Cabbage Simulator", true);
    await overlay.set({ offGames: ["The Last Night Bus"] });
  });
  // openPage takes the page it should work on. The openSettings imported beside it takes the
  // props, and so would not reach this window.
  return { page, dialog: await openPage(page, section) };
}

async function addToBoard(props: Props, kind?: string): Promise<Page> {
  const { page } = props;
  await openSettings(props, "Profile");
  await button(page, "+ Add to your board").click();
  const chooser = page.getByRole("dialog", { name: "Add to your board" });
  // Without a kind the chooser is left open, which is the whole of "settings-tile-kinds".
  if (kind) await chooser.getByRole("button", { name: kind }).click();
  return page;
}

export const scenes: Scenes = {
  async "settings-overlay"(props) {
    const { page, dialog } = await playOnWindows(props, "Game overlay");
    await dialog.getByText("Overlay off").waitFor();
    // The picture is to be of the Windows window, not of props.page, so the page has to be
    // returned.
    return page;
  },

  async "settings-overlay-end"(props) {
    const { page, dialog } = await playOnWindows(props, "Game overlay");
    // The same page as in "settings-overlay", but scrolled down to the end.
    await dialog.getByText("Overlay off").scrollIntoViewIfNeeded();
    return page;
  },

  async "settings-activity"(props) {
    const { page, dialog } = await playOnWindows(props, "General");
    await button(page, "Add a game").click();
    await dialog.getByLabel("Pick the game from what's running").selectOption("mothquest.exe");
    await button(page, "Show again").scrollIntoViewIfNeeded();
    return page;
  },

  async "settings-tile-kinds"(props) {
    await addToBoard(props);
  },

  async "settings-tile-games"(props) {
    const page = await addToBoard(props, "Favorite games");
    const dialog = page.getByRole("dialog", { name: "Favorite games" });
    await dialog.getByRole("button", { name: "Tidepool Tycoon" }).click();
    // One game is taken from those offered at once, the other by searching: "la" is part of
    // "Lanterns".
    await dialog.getByLabel("Find a game").fill("la");
    await dialog.getByRole("button", { name: "Moss & Lanterns" }).click();
    await dialog.getByText("Pictures:").waitFor();
  },

  async "settings-tile-constellation"(props) {
    const page = await addToBoard(props, "A constellation I love");
    await page.getByRole("radio", { name: "The Long Table" }).check();
  },

  async "settings-tile-note"(props) {
    const page = await addToBoard(props, "Note");
    await page.getByLabel("A few words").fill("Soup on Thursdays. Bring a bowl and a story.");
  },

  async "settings-tile-into"(props) {
    const page = await addToBoard(props, "I’m into");
    const field = page.getByLabel("Add a thing (Enter adds it)");
    for (const tag of ["night walks", "moths 🦋", "board games", "old maps"]) {
      // fill replaces what the field holds, so each tag starts afresh and Enter adds it before the
      // next.
      await field.fill(tag);
      await field.press("Enter");
    }
  },
};
