import { paint } from "../../../dev/server/media/paint";
import { openSettings } from "../openSettings";
import type { Props, Scenes } from "../scene";

async function open(props: Props) {
  const { dialog } = await openSettings(props, "Profile");
  await dialog.getByText("Your board · 4 of 6").waitFor();
  return dialog;
}

export const scenes: Scenes = {
  async "settings-profile-sky"(props) {
    await open(props);
  },

  async "settings-profile"(props) {
    const { server, me } = props;
    server.setPhoto(me, paint("wren"));
    server.setHeader(me, paint("the valley", { width: 1200, height: 600 }));
    const dialog = await open(props);
    await dialog.getByLabel("Pronouns").fill("she/her");
    await dialog.getByText("Header image").scrollIntoViewIfNeeded();
  },

  async "settings-profile-board"(props) {
    const dialog = await open(props);
    await dialog.getByText("Family-managed").scrollIntoViewIfNeeded();
  },
};
