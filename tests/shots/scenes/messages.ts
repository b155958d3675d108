/*
 * Presses a toolbar button on one message of the gallery and hands the gallery back, so that a
 * scene can go on in what has opened.
 */
import { openGallery } from "../../app/support/gallery";
import type { Props, Scenes } from "../scene";

/** The gallery's rows, after a press on a toolbar button of the row with this text. */
async function pressed({ page }: Props, text: string, name: string) {
  const gallery = await openGallery(page, "messages");
  const row = gallery.getByRole("listitem").filter({ hasText: text });
  // Playwright would scroll only as far as it must. In the middle, the row has room above and
  // below for a menu.
  await row.evaluate((element) => element.scrollIntoView({ block: "center" }));
  // The pointer is on the row before its toolbar is looked for.
  await row.hover();
  await row.getByRole("toolbar").getByRole("button", { name }).click();
  return gallery;
}

export const scenes: Scenes = {
  "messages-menu": (props) => pressed(props, "knows the way", "More message options"),

  "messages-reactions": (props) => pressed(props, "Hello from over here", "Add reaction"),

  async "messages-edit"(props) {
    const gallery = await pressed(props, "good biscuits", "More message options");
    await gallery.getByRole("menuitem", { name: "Edit message" }).click();
    return gallery;
  },
};
