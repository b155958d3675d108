/*
 * Shows the GIF and sticker picker over Milo's chat. openPicker gets as far as a loaded list of
 * GIFs, and each scene then has pictures decode the images, so that none is photographed half
 * drawn.
 */
import type { Page } from "playwright-core";
import { openChat } from "../../app/support/conversation";
import { button } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

/** Waits for those that show without scrolling. */
const pictures = (page: Page) =>
  page
    .locator("[role=dialog] img")
    .evaluateAll((images: HTMLImageElement[]) =>
      Promise.all(images.slice(0, 6).map((image) => image.decode())),
    );

/** Beside a GIF that Milo has sent. */
async function openPicker(props: Props) {
  const { page } = props;
  const { milo } = await comeHome(props);
  await openChat(page, milo.displayName);
  await button(page, "GIF").click();
  // pictures takes the images as they are and doesn't wait for any to appear; with none there it
  // would finish at once. A known GIF has to show first.
  await button(page, "Send GIF: Dancing cat").waitFor();
  return page;
}

export const scenes: Scenes = {
  async "picker-gifs"(props) {
    const page = await openPicker(props);
    await pictures(page);
  },

  async "picker-stickers"(props) {
    const page = await openPicker(props);
    await page.getByRole("tab", { name: "Stickers" }).click();
    await button(page, "Send sticker: wet_boots").waitFor();
    await pictures(page);
  },
};
