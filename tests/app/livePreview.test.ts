// A small look at a screen in a voice nebula, before one joins it.
import { expect } from "vitest";
import { seatFor } from "../../dev/server/world/calls/room";
import { callJourney, callPanel, seePictures } from "./support/calls";
import { flyIn, nebulaRow, startInConstellation } from "./support/constellation";
import { expectAccessible } from "./support/journey";
import { button, expectFocusOn } from "./support/steps";

callJourney("somebody's screen is looked at unseen, and then joined", async (stage) => {
  const { server } = stage;
  const { app, milo, pond, reeds } = await startInConstellation(stage);
  const { page } = app;
  const call = server.joinVoice(milo, pond, reeds);
  const media = await server.media();
  media.seatWithScreen(seatFor(milo, call.id));
  server.shareInVoice(milo, reeds);
  await flyIn(page);

  const mark = button(page, "Preview Milo's screen");
  const card = page.getByRole("dialog", { name: "Milo is sharing their screen" });
  await mark.hover();
  await card.waitFor();
  await card.hover();
  await seePictures(page, 1);
  await expectAccessible(page);
  expect(server.callIn(reeds).parts.size).toBe(1);
  await page.mouse.move(0, 0);
  await card.waitFor({ state: "detached" });

  await mark.press("Enter");
  await expectFocusOn(button(page, "Join and watch"));
  await page.keyboard.press("Escape");
  await card.waitFor({ state: "detached" });
  await expectFocusOn(mark);
  await page.keyboard.press("Enter");
  await button(page, "Just join voice").click();
  await page.getByText("Voice connected").waitFor();
  expect(server.callIn(reeds).parts.size).toBe(2);
  await button(page, "Leave Reeds").click();

  await nebulaRow(page, "Reeds").click();
  await button(page, "Open chat").click();
  await mark.click();
  await button(page, "Join and watch").click();
  await callPanel(page).getByRole("figure", { name: "Milo's screen" }).waitFor();
});
