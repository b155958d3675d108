/*
 * Poses the emoji section of the gallery for three pictures: the picker after some use, a search
 * for hands with the skin tones opened, and the card of a custom emoji. Each scene returns the
 * page it got from openGallery, since the clicks happen there and not on the page passed in.
 */
import { emojiSearch, inPicker, openPicker, PICTURED } from "../../app/support/emojiPicker";
import { openGallery } from "../../app/support/gallery";
import { button } from "../../app/support/steps";
import type { Scenes } from "../scene";

export const scenes: Scenes = {
  async "gallery-emoji-picker"({ page }) {
    const gallery = await openGallery(page, "emoji");
    // The picker is opened anew for each query, so owl, sparkles and waving have each been
    // searched and entered before the last opening.
    for (const query of ["owl", "sparkles", "waving"]) {
      await openPicker(gallery);
      await emojiSearch(gallery).fill(query);
      await gallery.keyboard.press("Enter");
    }
    await openPicker(gallery);
    await gallery.locator(PICTURED).waitFor();
    return gallery;
  },

  async "gallery-emoji-search"({ page }) {
    const gallery = await openGallery(page, "emoji");
    await openPicker(gallery);
    await emojiSearch(gallery).fill("hand");
    await inPicker(gallery, "Skin tone: Default skin tone").click();
    await gallery.locator(PICTURED).waitFor();
    return gallery;
  },

  async "gallery-emoji-card"({ page }) {
    const gallery = await openGallery(page, "emoji");
    // Playwright refuses to click when several elements match, so the first is taken.
    await button(gallery, ":dusk:, custom emoji").first().click();
    await gallery.getByText("From night walkers").waitFor();
    return gallery;
  },
};
