/*
 * Pictures the voice and video settings with devices that run and with devices that are refused.
 * Scenes go through `openVoice`, which waits for the camera list to be usable, and `testDevices`
 * adds a running microphone test and camera preview. Browser methods are replaced inside the page
 * where a picture needs a fixed result, and each replacement has to come before the step that
 * relies on it.
 */
import { button } from "../../app/support/steps";
import { openSettings } from "../openSettings";
import type { Props, Scenes } from "../scene";

async function openVoice(props: Props) {
  const { dialog } = await openSettings(props, "Voice & video");
  // The browser takes a while to find them.
  await dialog.getByRole("combobox", { name: "Camera", disabled: false }).waitFor();
  return dialog;
}

async function testDevices(props: Props) {
  const dialog = await openVoice(props);
  await button(props.page, "Test mic").click();
  await button(props.page, "Preview camera").click();
  // A video element that has just appeared stands at 0, so passing 0.5 seconds proves that the
  // preview really plays.
  await props.page.waitForFunction(() =>
    [...document.querySelectorAll("video")].some(({ currentTime }) => currentTime > 0.5),
  );
  return dialog;
}

export const scenes: Scenes = {
  async "settings-voice"(props) {
    const dialog = await testDevices(props);
    await dialog.getByRole("heading", { name: "Microphone and speakers" }).scrollIntoViewIfNeeded();
    // The made-up microphone is silent most of the time.
    await props.page.evaluate(() => {
      // In these byte samples 128 is silence, so a steady 168 lies 40 above it, which is 40/128 or
      // about 0.31 of the full swing. The method is looked up on the prototype at each call, so
      // analysers that are already running take up the change.
      AnalyserNode.prototype.getByteTimeDomainData = (samples) => samples.fill(168);
    });
    await props.page.locator("[role=meter][aria-valuenow='62']").waitFor();
  },

  /** Nothing may be used, and a key is being chosen. */
  async "settings-voice-refused"(props) {
    const { page } = props;
    await openVoice(props);
    // This comes after `openVoice`, which needs the camera list, and before the two presses that
    // ask for the devices.
    await page.evaluate(() => {
      navigator.mediaDevices.getUserMedia = () => Promise.reject(new Error("Refused"));
    });
    await button(page, "Preview camera").click();
    await button(page, "Test mic").click();
    await page.getByText("Push to talk", { exact: true }).click();
    // No key is pressed afterwards, so the choosing stays open.
    await button(page, "Change key").click();
    await page.getByText("Push-to-talk sound").scrollIntoViewIfNeeded();
  },

  async "settings-voice-camera"(props) {
    const dialog = await testDevices(props);
    await dialog.getByText("Voice processing").scrollIntoViewIfNeeded();
  },
};
