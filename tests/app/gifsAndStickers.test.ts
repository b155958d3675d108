/*
 * Sends pictures from one friend's window and checks in the other's that they arrive and are
 * really drawn. The server is stocked before the windows open, with a constellation that both
 * belong to and its sticker. From then on everything is done in her window, and his is only read.
 */
import type { Locator, Page } from "playwright-core";
import { expect } from "vitest";
import { drawSticker } from "../../dev/server/media/gifs";
import { actOn, messageBox, messageRows } from "./support/conversation";
import { twoFriends, twoWindows } from "./support/friendsInChat";
import { expectAccessible, journey } from "./support/journey";
import { button, chooseFile } from "./support/steps";

/**
 * An image has a natural width of 0 until it is loaded, and keeps it if loading fails. An element
 * that is no image gives false, which does not pass either.
 */
const isDrawn = (picture: Locator) =>
  expect
    .poll(() =>
      picture.evaluate((image) => image instanceof HTMLImageElement && image.naturalWidth),
    )
    .toBeGreaterThan(0);

async function openStickers(page: Page): Promise<void> {
  await button(page, "GIF").click();
  await page.getByRole("tab", { name: "Stickers" }).click();
}

journey(
  "a GIF is found and sent, then stickers: a new one and a constellation's",
  async (stage) => {
    const { server } = stage;
    const friends = twoFriends(stage);
    const walks = server.createConstellation(friends.milo, { name: "Night Walks" });
    server.addMember(walks, friends.wren);
    server.shareSticker(walks, "owl", drawSticker("owl", "Waving"));
    const { hers, his } = await twoWindows(stage, friends);
    // Evaluated at each use, so it means the newest message in his window at that moment.
    const last = messageRows(his).last();

    await actOn(hers, "Evening!", "Reply");
    await button(hers, "GIF").click();
    await isDrawn(button(hers, "Send GIF: Dancing cat").locator("img"));
    // Typed without choosing a field, so the search has to have the focus as soon as the panel
    // opens.
    await hers.keyboard.type("waving otter");
    const otter = button(hers, "Send GIF: Waving otter");
    await otter.waitFor();
    await expectAccessible(hers);
    await otter.click();
    await isDrawn(last.getByAltText("Waving otter"));
    // The quoted message has to come along, so picking a GIF must not lose the reply begun above.
    expect(await last.textContent()).toContain("Evening!");
    await expect.poll(() => messageBox(hers).evaluate((box) => box.matches(":focus"))).toBe(true);

    await openStickers(hers);
    await hers.getByText("Your stickers show up here.").waitFor();
    // Held before the file is chosen, so that the notice of the work in progress stays up long
    // enough to be seen.
    const cutting = server.hold("POST /stickers");
    const buffer = drawSticker("fox", "Dancing");
    await chooseFile(button(hers, "Make a sticker"), {
      name: "fox.png",
      mimeType: "image/png",
      buffer,
    });
    await button(hers, "Cutting it out…").waitFor();
    cutting.release();
    await isDrawn(button(hers, "Send sticker").locator("img"));
    await expectAccessible(hers);
    await button(hers, "Send sticker").click();
    await isDrawn(last.getByAltText("Sticker"));

    await openStickers(hers);
    await button(hers, "Delete sticker").click();
    await hers.getByText("Your stickers show up here.").waitFor();
    await button(hers, "Send sticker: owl").click();
    // Both stickers have the same alternative text. Two of them means that the owl has arrived and
    // that the fox stays in the chat although it was deleted from her collection.
    await expect.poll(() => his.getByAltText("Sticker").count()).toBe(2);
  },
);
