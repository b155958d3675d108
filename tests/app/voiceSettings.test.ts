import type { Page } from "playwright-core";
import { expect } from "vitest";
import { callJourney, callPanel, expectDevices, seePictures } from "./support/calls";
import { openChat } from "./support/conversation";
import { twoFriends } from "./support/friendsInChat";
import { expectAccessibleDayAndNight } from "./support/journey";
import { openSettings } from "./support/settings";
import { button, startAs } from "./support/steps";

declare const captures: MediaStreamTrack[];

/** By its place in the list. Waits until that one listens. */
async function pickMicrophone(page: Page, place: number) {
  const choice = page.getByRole("combobox", { name: "Microphone", exact: true });
  const name = (await choice.getByRole("option").nth(place).textContent()) ?? "";
  await choice.selectOption({ index: place });
  await page.waitForFunction(
    (name) =>
      captures.some(
        ({ kind, readyState, label }) =>
          kind === "audio" && readyState === "live" && label === name,
      ),
    name,
  );
}

/** Playwright's own mouse lacks the side buttons. */
async function pressBackButton(page: Page) {
  const cdp = await page.context().newCDPSession(page);
  const where = { x: 20, y: 20, button: "back", clickCount: 1 } as const;
  await cdp.send("Input.dispatchMouseEvent", { type: "mousePressed", ...where });
  await cdp.send("Input.dispatchMouseEvent", { type: "mouseReleased", ...where });
}

callJourney("one tries out one's devices, and talks by a button of the mouse", async (stage) => {
  const { wren, milo, chat } = twoFriends(stage);
  const app = await startAs(stage, wren, { platform: "win32" });
  const { page, system } = app;

  let settings = await openSettings(page, "Voice & video");
  await button(page, "Test mic").waitFor();
  // Beside a running camera it would take three times as long.
  await expectAccessibleDayAndNight(app);
  await button(page, "Test mic").click();
  await page.waitForFunction(() => {
    const level = document.querySelector("[role=meter]")?.getAttribute("aria-valuenow");
    return Number(level) > 20;
  });
  await pickMicrophone(page, 2);
  await button(page, "Preview camera").click();
  await seePictures(page, 1);
  await expectDevices(page, "audio", "video");
  await settings.getByRole("button", { name: "Account", exact: true }).click();
  await expectDevices(page);
  await button(page, "Close settings").click();

  await openChat(page, "Milo");
  await button(page, "Start voice call").click();
  await expectDevices(page, "audio");
  await stage.server.seatInCall(stage.server.callIn(chat), milo);
  settings = await openSettings(page, "Voice & video");
  await pickMicrophone(page, 1);
  await page.getByText("Push to talk", { exact: true }).click();
  await expectDevices(page, "audio, muted");
  await button(page, "Change key").click();
  // Beside the settings, where a press of the main button would close it.
  await pressBackButton(page);
  await settings.locator("kbd").getByText("Mouse 4 (back)").waitFor();

  await callPanel(page).getByText("Hold Mouse 4 (back) to talk").waitFor();
  await system.holdMouseButton(4);
  await expectDevices(page, "audio");
  await system.releaseMouseButton(4);
  await expectDevices(page, "audio, muted");
  await page.getByText("Open mic", { exact: true }).click();
  await expectDevices(page, "audio");
  await button(page, "Close settings").click();
  await callPanel(page).getByRole("button", { name: "Hang up" }).click();
  await expectDevices(page);
  expect(await system.hearsAllKeys()).toBe(false);
});
