import { button } from "../../app/support/steps";
import { openSettings } from "../openSettings";
import type { Props, Scenes } from "../scene";

async function testDevices(props: Props) {
  const { dialog } = await openSettings(props, "Voice & video");
  await button(props.page, "Test mic").click();
  await button(props.page, "Preview camera").click();
  await props.page.waitForFunction(() =>
    [...document.querySelectorAll("video")].some(({ currentTime }) => currentTime > 0.5),
  );
  return dialog;
}

export const scenes: Scenes = {
  async "settings-voice"(props) {
    const dialog = await testDevices(props);
    await dialog.getByRole("heading", { name: "Microphone and speakers" }).scrollIntoViewIfNeeded();
    // The made-up microphone beeps once in a second. Such a moment is made to stay.
    await props.page.waitForFunction(() => {
      const level = document.querySelector("[role=meter]")?.getAttribute("aria-valuenow");
      const isLoud = Number(level) > 40;
      if (isLoud) window.requestAnimationFrame = () => 0;
      return isLoud;
    });
  },

  async "settings-voice-off"(props) {
    await openSettings(props, "Voice & video");
    await props.page.getByText("Push to talk", { exact: true }).click();
    await props.page.getByText("Mirror my camera").scrollIntoViewIfNeeded();
  },

  async "settings-voice-camera"(props) {
    const dialog = await testDevices(props);
    await dialog.getByText("Voice processing").scrollIntoViewIfNeeded();
  },
};
