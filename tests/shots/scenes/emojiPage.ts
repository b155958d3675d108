/*
 * Poses the market's Emoji page: at rest with a rename button focused, on its Stickers tab, and
 * with a picture chosen for either kind.
 */
import { drawSticker } from "../../../dev/server/media/gifs";
import { button, chooseFile } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";
import { openMarketAt } from "./constellationSettings";

const open = openMarketAt("Emoji");

/**
 * Draws the picture in memory, so no file on disk is needed, and returns once the NAME field
 * shows. Emoji and stickers differ only in the label of the upload button.
 */
async function pick({ page }: Props, upload: string): Promise<void> {
  const buffer = drawSticker("owl", "Surprised");
  await chooseFile(button(page, upload), { name: "Late Owl!.png", mimeType: "image/png", buffer });
  await page.getByLabel("NAME", { exact: true }).waitFor();
}

export const scenes: Scenes = {
  async "emoji-page"(props) {
    await open(props);
    await button(props.page, "Rename deal").focus();
  },

  async "emoji-page-new"(props) {
    await open(props);
    await pick(props, "Upload emoji");
  },

  async "emoji-page-stickers"(props) {
    await open(props);
    await props.page.getByRole("tab", { name: /^Stickers/ }).click();
  },

  async "emoji-page-new-sticker"(props) {
    await open(props);
    // The tab comes first, as the sticker upload button is looked for there.
    await props.page.getByRole("tab", { name: /^Stickers/ }).click();
    await pick(props, "Upload a sticker");
  },
};
