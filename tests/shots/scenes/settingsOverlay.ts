/*
 * Shows the overlay and activity settings as they look on Windows with games found. playOnWindows
 * starts a second copy of the app, runs two programs, fills the lists of games and opens the
 * section asked for. Scenes work in the dialog it returns and give back its page.
 */
import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import { openSettings } from "../../app/support/settings";
import { arrive, button } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";

/** Only Windows finds games: a window there, in which one has been played, with the settings open. */
async function playOnWindows({ page: first, server, me, start }: Props, section: string) {
  liveAmongFriends(server, me);
  // Carries colour scheme and size over to the new window, which would otherwise not follow the
  // first.
  const look = await first.evaluate(() => ({
    dark: matchMedia("(prefers-color-scheme: dark)").matches,
    size: { width: innerWidth, height: innerHeight },
  }));
  const app = await start({ platform: "win32", signedIn: me, computer: "gaming", ...look });
  const { page, system } = app;
  await arrive(page, me);
  // Programs start only after Wren has arrived, so the app is up and signed in when they appear.
  await system.startProgram("GW2-64.exe", "Guild Wars 2");
  await system.startProgram("mothquest.exe", "Moth Quest");
  await page.evaluate(async () => {
    const { games, overlay } = window.nimbro;
    await games.add("kettle.exe", "Knights of the Kettle");
    await games.add("lastbus64.exe", "The Last Night Bus");
    await games.hide("Cabbage Simulator", true);
    // Names a game by its title, not its file, and so has to match the title added two steps
    // earlier.
    await overlay.set({ offGames: ["The Last Night Bus"] });
  });
  return { page, dialog: await openSettings(page, section) };
}

export const scenes: Scenes = {
  async "settings-overlay"(props) {
    const { page, dialog } = await playOnWindows(props, "Game overlay");
    await dialog.getByText("Overlay off").waitFor();
    // props.page still shows the first window, so the new one is handed back.
    return page;
  },

  async "settings-overlay-end"(props) {
    const { page, dialog } = await playOnWindows(props, "Game overlay");
    await dialog.getByText("Overlay off").scrollIntoViewIfNeeded();
    return page;
  },

  async "settings-activity"(props) {
    const { page, dialog } = await playOnWindows(props, "General");
    await button(page, "Add a game").click();
    // The option is chosen by the file name started in playOnWindows.
    await dialog.getByLabel("Pick the game from what's running").selectOption("mothquest.exe");
    await button(page, "Show again").scrollIntoViewIfNeeded();
    return page;
  },
};
