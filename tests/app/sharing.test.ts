/*
 * Shares a screen in a call between two friends and checks at his end what can be seen and heard,
 * and at hers which devices are in use. The sharing ends in three ways: she stops it, the window
 * closes, or she hangs up. In between, her line is dropped, and picture and sound have to return
 * without her help.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { callJourney, callPanel, expectDevices, hearPeople, seePictures } from "./support/calls";
import { openChat } from "./support/conversation";
import { twoFriends } from "./support/friendsInChat";
import { expectAccessibleDayAndNight } from "./support/journey";
import { button, startAs } from "./support/steps";
import { waitForLateAnswers, waitForScreenSound } from "./support/waits";

/** How loud what the page plays gets, from 0 to 1. */
const loudness = (page: Page) =>
  page.evaluate(async () => {
    const context = new AudioContext();
    const players = [...document.querySelectorAll("audio")].filter(({ srcObject }) => srcObject);
    const meters = players.map(({ srcObject }) => {
      const meter = context.createAnalyser();
      context.createMediaStreamSource(srcObject as MediaStream).connect(meter);
      return meter;
    });
    // The meters hold nothing yet when they are connected; this gives them time to fill.
    await new Promise((done) => setTimeout(done, 300));
    const levels = meters.map((meter) => {
      const wave = new Float32Array(meter.fftSize);
      meter.getFloatTimeDomainData(wave);
      // The highest sample of the wave. With no player at all the result is -Infinity, which no
      // threshold lets through, so a poll just tries again.
      return Math.max(...wave);
    });
    // Each poll opens a context of its own, and they would pile up if left open.
    await context.close();
    return Math.max(...levels);
  });

callJourney("a window is shared with its sound, until she stops or it closes", async (stage) => {
  const people = twoFriends(stage);
  const hers = await startAs(stage, people.wren, { platform: "darwin" });
  const { page, system } = hers;
  const { page: his } = await startAs(stage, people.milo, { computer: "milo" });
  await waitForScreenSound(hers);
  await system.setCaptureSources([
    { id: "screen:0:0", name: "Display" },
    { id: "window:7:0", name: "Herb garden" },
  ]);
  await openChat(page, "Milo");
  await button(page, "Start voice call").click();
  await button(his, "Answer").click();
  await hearPeople(his, 1);
  // Muted so that whatever is loud at his end later must come from the window and not from her
  // voice.
  await button(page, "Mute microphone").click();

  await button(page, "Share your screen").click();
  const picker = page.getByRole("dialog", { name: "Share your screen" });
  const garden = picker.getByRole("radio", { name: "Herb garden" });
  await garden.check();
  await picker.getByRole("checkbox", { name: "Include Herb garden's sound" }).waitFor();
  await expectAccessibleDayAndNight(hers);
  await picker.getByRole("button", { name: "Share" }).click();
  await callPanel(his).getByText("Wren's screen").waitFor();
  await seePictures(his, 1);
  // Her voice and the window's sound are two separate streams.
  await hearPeople(his, 2);
  await expect.poll(() => loudness(his)).toBeGreaterThan(0.05);
  // The others get a copy, since what was sent ends with the line.
  await expectDevices(page, "audio, muted", "video", "video");

  const { id } = stage.server.callIn(people.chat);
  const media = await stage.server.media();
  await waitForLateAnswers(hers);
  // Holding her return keeps the gap open long enough to see his picture go. Without it she might
  // be back before anybody looked.
  const wayBack = stage.server.hold("POST /calls/:id/join");
  media.drop(id, people.wren.id);
  await wayBack.arrived;
  await seePictures(his, 0);
  wayBack.release();
  await seePictures(his, 1);
  await hearPeople(his, 2);
  await expect.poll(() => loudness(his)).toBeGreaterThan(0.05);

  // The controls may have faded by now, and wake for no press by Playwright.
  await button(page, "Stop sharing your screen").press("Enter");
  await hearPeople(his, 1);
  await seePictures(his, 0);
  await expectDevices(page, "audio, muted");

  await button(page, "Share your screen").press("Enter");
  // A double click chooses the window and shares it at once, without the Share button.
  await garden.dblclick();
  await seePictures(his, 1);
  await system.closeCaptureSource("Herb garden");
  await seePictures(his, 0);

  // This time she hangs up while still sharing, and that alone has to give back the picture and
  // the microphone.
  await button(page, "Share your screen").press("Enter");
  await picker.getByRole("radio").first().dblclick();
  await seePictures(his, 1);
  await button(page, "Hang up").press("Enter");
  await expectDevices(page);
});
