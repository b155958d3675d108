import type { Page } from "playwright-core";
import { expect } from "vitest";
import { drawSticker } from "../../dev/server/media/gifs";
import { flyIn, goHome, startInConstellation } from "./support/constellation";
import { openSettingsAt, settingsDialog } from "./support/constellationSettings";
import { messageBox, messageRows, openChat } from "./support/conversation";
import { emojiSearch, inPicker } from "./support/emojiPicker";
import { expectAccessible, journey } from "./support/journey";
import { button, chooseFile, expectFocusOn } from "./support/steps";

async function choose(page: Page, upload: string, name: string): Promise<void> {
  await chooseFile(button(page, upload), {
    name,
    mimeType: "image/png",
    buffer: drawSticker("frog", "Waving"),
  });
}

journey("a constellation gets an emoji and a sticker, which its members use", async (stage) => {
  const { server } = stage;
  const { app, wren, pond } = await startInConstellation(stage);
  const { page } = app;
  server.addRole(pond, { name: "Artist", permissions: ["manageEmoji", "manageNebulas"] });
  server.setRoles(pond, wren, "Artist");
  await flyIn(page);
  await openSettingsAt(page, "Emoji");
  const settings = settingsDialog(page, "Emoji & stickers");

  await choose(page, "Upload emoji", "Party Frog!.png");
  expect(await page.getByLabel("NAME", { exact: true }).inputValue()).toBe(":party_frog:");
  await expectAccessible(page);
  await page.keyboard.press("Enter");
  await settings.getByText(":party_frog:").waitFor();
  await settings.getByRole("button", { name: "Rename party_frog" }).press("Enter");
  await page.keyboard.type("Calm Frog");
  await page.keyboard.press("Enter");
  await settings.getByText(":calm_frog:").waitFor();
  await expectFocusOn(settings.getByRole("button", { name: "Rename calm_frog" }));

  await settings.getByRole("tab", { name: /^Stickers/ }).click();
  await choose(page, "Upload a sticker", "Hello pond.png");
  await button(page, "Add sticker").click();
  await settings.getByText("Hello pond").waitFor();
  await expectAccessible(page);
  await page.keyboard.press("Escape");
  await goHome(page);

  await openChat(page, "Suki");
  await button(page, "Emoji").click();
  await emojiSearch(page).fill("calm");
  await inPicker(page, ":calm_frog:").click();
  await page.keyboard.press("Escape");
  await messageBox(page).press("Enter");
  await messageRows(page).last().getByRole("button", { name: ":calm_frog:, custom emoji" }).click();
  await page.getByText("From Pond Watch").waitFor();
  await page.keyboard.press("Escape");

  await button(page, "GIF").click();
  await page.getByRole("tab", { name: "Stickers" }).click();
  await button(page, "Send sticker: Hello pond").click();
  await messageRows(page).last().getByAltText("Sticker").waitFor();
});
