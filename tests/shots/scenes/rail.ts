/*
 * Fills the strip of constellations with two folders and some loose tiles. withFolders makes
 * everything on the server, then waits for the closed folder's tile; the other scenes go on from
 * there to its menu and its name.
 */
import { FOLDER_COLORS } from "../../../pages/constellations/basics/colors";
import { flyIn, tile } from "../../app/support/constellation";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

/**
 * The order matters, because folders are cut from it by position: the first three go into the open
 * one, Newts stays loose, and Inkwell to Kites go into "After dark".
 */
const NAMES = "Moth Club,Rye Club,Owls,Newts,Inkwell,Tidepool Tycoon,Night Buses,Bats,Kites".split(
  ",",
);
const LOOKS = ["violet", "lagoon", "ember", "green", "red"] as const;

/** In the strip, an open and a closed folder among others. */
async function withFolders(props: Props): Promise<void> {
  const { page, server, me } = props;
  const { suki } = await comeHome(props);
  const ids = NAMES.map((name, index) => {
    // Five looks serve nine names, so they start over: index 5 is violet again.
    const made = server.createConstellation(suki, { name, color: LOOKS[index % LOOKS.length] });
    const { chat } = server.addNebula(made, { name: "general" });
    server.addMember(made, me);
    // Indexes 1, 4 and 7 get a message. Only 7 is above 4, so Bats alone mentions Wren, from
    // inside the closed folder.
    if (index % 3 === 1) server.say(suki, chat, index > 4 ? `@${me.username}, look!` : "Look!");
    return made.id;
  });
  // Spread first in each folder, so that the first one replaces open and the second one name.
  const folder = { name: "", open: false };
  server.keepFolders(me, [
    { ...folder, id: "f1", color: FOLDER_COLORS[1], ids: ids.slice(0, 3), open: true },
    { ...folder, id: "f2", color: FOLDER_COLORS[0], ids: ids.slice(4, 9), name: "After dark" },
  ]);
  await flyIn(page);
  await tile(page, /^After dark folder/).waitFor();
}

export const scenes: Scenes = {
  "rail-folders": withFolders,

  async "rail-folder-menu"(props) {
    await withFolders(props);
    await tile(props.page, /^After dark folder/).click({ button: "right" });
    await props.page.getByRole("menu").waitFor();
  },

  async "rail-folder-name"(props) {
    await withFolders(props);
    await tile(props.page, /^After dark folder/).click({ button: "right" });
    await props.page.getByRole("menuitem", { name: "Rename folder" }).click();
  },
};
