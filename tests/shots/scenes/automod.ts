/*
 * Shows the word filter's settings and the notification settings of one constellation, Moon
 * Market. The scenes open it with helpers from neighbouring scenes and then click on to the state
 * they want. They end by waiting for that state or scrolling to it.
 */
import { button } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";
import { openMarketAt } from "./constellationSettings";
import { openMarket } from "./constellations";

/**
 * Shared by two scenes; it returns when the dialog is there, so they can act in it at once.
 */
const openNotifications = async (props: Props) => {
  const { page } = props;
  await openMarket(props);
  await button(page, "Manage Moon Market").click();
  await page.getByRole("menuitem", { name: /^Notifications for/ }).click();
  await page.getByRole("dialog", { name: "Notifications" }).waitFor();
};

export const scenes: Scenes = {
  async "automod-log"(props) {
    await openMarketAt("AutoMod")(props);
    // In a small window it lies below the settings.
    await props.page.getByText("Restored by you").scrollIntoViewIfNeeded();
  },

  async "automod-add-word"(props) {
    await openMarketAt("AutoMod")(props);
    await button(props.page, "+ Add a word").click();
    // An asterisk alone is refused, and the alert is what the picture is for.
    await props.page.keyboard.type("*");
    await props.page.keyboard.press("Enter");
    await props.page.getByRole("alert").waitFor();
  },

  "constellation-notifications": openNotifications,

  async "constellation-notifications-differ"(props) {
    const { page } = props;
    await openNotifications(props);
    await page.getByLabel("Mute Moon Market").selectOption("For 8 hours");
    // The button has to be pressed anew for each nebula, because it brings up the list to pick
    // from.
    for (const name of ["spoons", "wanted (star chart)"]) {
      await button(page, "+ Pick a nebula").click();
      await page.getByLabel("Pick a nebula").selectOption(name);
    }
    await button(page, "+ Pick a nebula").scrollIntoViewIfNeeded();
  },
};
