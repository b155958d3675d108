/*
 * Shows the profile settings and the making of each kind of board tile. open waits until the board
 * is counted and returns the dialog, for scenes about the profile itself. addToBoard goes on to
 * the tile chooser and, if given a kind, into its form, which the tile scenes then fill in without
 * saving.
 */
import type { Page } from "playwright-core";
import { paint } from "../../../dev/server/media/paint";
import { button } from "../../app/support/steps";
import { openSettings } from "../openSettings";
import type { Props, Scenes } from "../scene";

async function open(props: Props) {
  const { dialog } = await openSettings(props, "Profile");
  // Holds only while the demo person has four tiles. One more or fewer there, and every scene that
  // uses open waits in vain.
  await dialog.getByText("Your board · 4 of 6").waitFor();
  return dialog;
}

async function addToBoard(props: Props, kind?: string): Promise<Page> {
  const { page } = props;
  await openSettings(props, "Profile");
  await button(page, "+ Add to your board").click();
  const chooser = page.getByRole("dialog", { name: "Add to your board" });
  // With no kind given, the chooser itself is what the scene shows.
  if (kind) await chooser.getByRole("button", { name: kind }).click();
  return page;
}

export const scenes: Scenes = {
  async "settings-profile-sky"(props) {
    await open(props);
  },

  async "settings-profile"(props) {
    const { server, me } = props;
    // Photo and header are set on the server before the settings open, so the form starts with
    // both. "settings-profile-sky" leaves them out.
    server.setPhoto(me, paint("wren"));
    server.setHeader(me, paint("the valley", { width: 1200, height: 600 }));
    const dialog = await open(props);
    await dialog.getByLabel("Pronouns").fill("she/her");
    // The header image lies further down, so the page is moved until it shows.
    await dialog.getByText("Header image").scrollIntoViewIfNeeded();
  },

  async "settings-profile-board"(props) {
    const dialog = await open(props);
    await dialog.getByText("Family-managed").scrollIntoViewIfNeeded();
  },

  async "settings-tile-kinds"(props) {
    await addToBoard(props);
  },

  async "settings-tile-games"(props) {
    const page = await addToBoard(props, "Favorite games");
    const dialog = page.getByRole("dialog", { name: "Favorite games" });
    await dialog.getByRole("button", { name: "Tidepool Tycoon" }).click();
    // "Moss & Lanterns" is reached by searching, as "la" begins its last word. The game before it
    // is picked without a search.
    await dialog.getByLabel("Find a game").fill("la");
    await dialog.getByRole("button", { name: "Moss & Lanterns" }).click();
    // Waiting for this line makes sure that both choices have been taken in before the picture.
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
    // Four tags, each put in with Enter. fill clears the field first, so no tag runs into the one
    // before.
    for (const tag of ["night walks", "moths 🦋", "board games", "old maps"]) {
      await field.fill(tag);
      await field.press("Enter");
    }
  },
};
