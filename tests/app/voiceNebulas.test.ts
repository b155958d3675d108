// Voice nebulas: who looks in, drops in and watches what the others show.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { callJourney, callPanel, expectDevices } from "./support/calls";
import { flyIn, nebulaRow, startInConstellation } from "./support/constellation";
import { expectAccessible } from "./support/journey";
import { button, expectFocusOn, heading } from "./support/steps";
import { holdNext } from "./support/waits";
import { seeTogether } from "./support/watching";

const VIDEO = "https://www.youtube.com/watch?v=fireflies01";
const tileOf = (page: Page, name: string) => page.getByRole("figure", { name, exact: true });

callJourney("I look into a voice nebula, drop in, and go again", async (stage) => {
  const { server } = stage;
  const { app, suki, milo, wren, withMilo, pond, reeds } = await startInConstellation(stage);
  const { page } = app;
  await flyIn(page);
  await nebulaRow(page, "Reeds").click();
  await heading(page, "Nobody's in Reeds yet").waitFor();
  server.joinVoice(milo, pond, reeds);
  const call = server.callIn(reeds);
  const media = await server.media();
  await server.seatInCall(call, milo);
  await heading(page, "Milo in Reeds").waitFor();
  await expectAccessible(page);

  await button(page, "Join Reeds").press("Enter");
  await tileOf(page, "Milo").waitFor();
  media.speak(call.id, [milo.id]);
  await tileOf(page, "Milo").getByText("talking").waitFor();
  media.seatWithScreen({ room: call.id, identity: suki.id, name: suki.displayName });
  await tileOf(page, "Suki's screen").waitFor();
  await expectAccessible(page);
  server.muteInVoice(reeds, wren);
  // In the room and in my own bar.
  await expect.poll(() => button(page, "A moderator muted you").count()).toBe(2);
  await expectDevices(page, "audio, muted");

  // A friend's words do not lie over the controls.
  const letGo = await holdNext(page, "peek");
  server.say(milo, withMilo, "Why is it quiet?");
  const face = await button(page, "Open Milo's chat").boundingBox();
  const controls = await page.getByRole("toolbar", { name: "Voice controls" }).boundingBox();
  expect((face?.y ?? Number.NaN) + (face?.height ?? 0)).toBeLessThan(controls?.y ?? 0);
  await letGo();

  await button(page, "Open chat").click();
  await callPanel(page).waitFor({ state: "detached" });
  await button(page, "Back to Reeds").click();
  await button(page, "Leave").press("Enter");
  await button(page, "Join Reeds").waitFor();
  await page.keyboard.press("Tab");
  await expectFocusOn(button(page, "Campfire"));
});

callJourney("an alert takes me to where its video is watched", async (stage) => {
  const { server } = stage;
  server.addVideo(VIDEO, { title: "Fireflies", durationSec: 3600 });
  const { app, suki, general, reeds } = await startInConstellation(stage);
  const { page } = app;
  // As an integration posts it.
  Object.assign(server.say(suki, general.chat, `New fireflies!\n${VIDEO}`), {
    liveCard: {
      kind: "video",
      site: "youtube",
      url: VIDEO,
      channelName: "Night Garden",
      title: "Fireflies",
      game: null,
      viewers: null,
      watchNebulaId: reeds.id,
    },
  });
  await flyIn(page);
  await button(page, "Watch together").click();
  await seeTogether([page], "Fireflies");

  // Only its chat can show a message.
  const found = server.say(suki, reeds.chat, "@wren the picture hangs");
  await page.getByRole("button", { name: /^Inbox/ }).click();
  await page.getByRole("dialog").getByText(found.body).waitFor();
  await button(page, "Jump to message").click();
  await button(page, "Back to Reeds").waitFor();
  await page.getByRole("article").getByText(found.body).waitFor();
});
