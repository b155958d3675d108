/*
 * Makes one scene for each name in SECTIONS and adds two more for the menu in the layers section;
 * the scenes hand back the gallery page.
 */
import { openGallery, SECTIONS } from "../../app/support/gallery";
import { button } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";

async function openMenu({ page }: Props) {
  const gallery = await openGallery(page, "layers");
  await button(gallery, "More").click();
  return gallery;
}

/**
 * Later keys win over spread ones, so a section named layers-menu would lose its scene to the one
 * below.
 */
export const scenes: Scenes = {
  ...Object.fromEntries(
    SECTIONS.map((name) => [`gallery-${name}`, ({ page }: Props) => openGallery(page, name)]),
  ),

  "gallery-layers-menu": openMenu,

  async "gallery-layers-question"(props) {
    const gallery = await openMenu(props);
    await gallery.getByRole("menuitem", { name: "Leave group" }).click();
    return gallery;
  },
};
