/*
 * Opens the market's settings at the live alerts and goes one step further in each scene: a
 * refused channel, the editor of the members' streams, a removal. The last scene leaves the
 * settings out and looks at an alert where it was posted.
 */
import { nebulaRow } from "../../app/support/constellation";
import { button } from "../../app/support/steps";
import type { Scenes } from "../scene";
import { openMarketAt } from "./constellationSettings";
import { openMarket } from "./constellations";

export const scenes: Scenes = {
  "live-alerts": openMarketAt("Live alerts"),

  async "live-alerts-add"(props) {
    await openMarketAt("Live alerts")(props);
    await button(props.page, "+ Add a channel").click();
    // Typed at the page and not into a field, so it relies on the click above to have moved the
    // focus. A lone "!" is no channel, which is what brings up the alert.
    await props.page.keyboard.type("!");
    await props.page.keyboard.press("Enter");
    await props.page.getByRole("alert").waitFor();
  },

  async "live-alerts-members"(props) {
    await openMarketAt("Live alerts")(props);
    await button(props.page, "Edit Members' streams").click();
  },

  async "live-alerts-remove"(props) {
    await openMarketAt("Live alerts")(props);
    await button(props.page, "Remove LadlesAfterDark on Twitch").click();
  },

  async "live-alerts-posted"(props) {
    await openMarket(props);
    await nebulaRow(props.page, "spoons").click();
    await props.page.getByText("Nine ladles, one soup, no soup").last().waitFor();
  },
};
