/*
 * Pictures the screen sharing picker, once with a window chosen and once with nothing to share.
 * Each scene first sets what the system will answer and only then calls `pick`, which joins a call
 * and opens the picker, because the picker asks as it opens.
 */
import { button } from "../../app/support/steps";
import { talkToJuniper } from "../inCall";
import type { Props, Scenes } from "../scene";

/** Opens the picker in a call. */
async function pick(props: Props) {
  await talkToJuniper(props);
  await button(props.page, "Share your screen").click();
  return props.page.getByRole("dialog", { name: "Share your screen" });
}

export const scenes: Scenes = {
  async "sharing-picker"(props) {
    // Only macOS asks, and then says how to allow it.
    await props.system.allowDevice("screen", false);
    const picker = await pick(props);
    // Takes whichever window comes first, so no window title is fixed here.
    await picker.getByRole("group", { name: "Windows" }).getByRole("radio").first().check();
  },

  async "sharing-picker-none"(props) {
    await props.system.setCaptureSources(null);
    const picker = await pick(props);
    await picker.getByText("Couldn't find anything to share.").waitFor();
  },
};
