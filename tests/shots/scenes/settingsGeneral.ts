/*
 * Shows parts of the general settings, and the app in high contrast. openAt turns quiet hours on
 * and scrolls to a section; chooseHighContrast sets the contrast and leaves the settings open, so
 * the scenes that show the app behind them close them first.
 */
import { messageRow } from "../../app/support/conversation";
import { button } from "../../app/support/steps";
import { openSettings } from "../openSettings";
import type { Props, Scenes } from "../scene";

async function openAt(props: Props, heading: string) {
  const { dialog } = await openSettings(props, "General");
  await dialog.getByRole("switch", { name: "Quiet hours", exact: true }).check();
  // Turning on quiet hours brings up more lines. Scrolling before they are there would let them
  // push the section out of place.
  await dialog.getByText("Your computer's time zone").waitFor();
  // Scrolls the whole section into view, not just its heading. A heading outside any section would
  // leave the page where it was.
  await dialog
    .getByRole("heading", { name: heading, exact: true, level: 2 })
    .evaluate((element) => element.closest("section")?.scrollIntoView());
}

/** High contrast, behind the settings. */
async function chooseHighContrast(props: Props): Promise<void> {
  const { dialog } = await openSettings(props, "General");
  await dialog.getByLabel("Contrast").selectOption("High");
}

export const scenes: Scenes = {
  "settings-general-notifications": (props) => openAt(props, "Notifications"),
  "settings-general-sounds": (props) => openAt(props, "Sounds"),
  "settings-general-friends": (props) => openAt(props, "Friends"),
  "settings-high-contrast": chooseHighContrast,

  async "settings-high-contrast-home"(props) {
    await chooseHighContrast(props);
    await button(props.page, "Close settings").click();
  },

  async "settings-high-contrast-chat"(props) {
    await chooseHighContrast(props);
    await button(props.page, "Close settings").click();
    await button(props.page, "Message Suki Marsh").click();
    // Waits for a message of the chat, so that the picture isn't taken while it loads.
    await messageRow(props.page, "they're showing off").waitFor();
  },
};
