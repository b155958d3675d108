/*
 * Opens the settings of a constellation at the pages that shape how it looks to others: overview,
 * rules, joining and invites. openMarketAt returns a scene, so it is either used as one directly
 * or called with the props at once and continued from there. What is typed here is not saved.
 */
import { flyIn, tile } from "../../app/support/constellation";
import { openPage } from "../../app/support/constellationSettings";
import { button, menuItem } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Scenes } from "../scene";
import { openMarketAt } from "./constellationSettings";

export const scenes: Scenes = {
  "constellation-settings-overview": openMarketAt("Overview"),

  async "constellation-settings-rules"(props) {
    await openMarketAt("Overview")(props);
    await button(props.page, "Add a rule").click();
    // Typed into whatever has the focus, so the new rule has to take it when it is added.
    await props.page.keyboard.type("Ask the owl first.");
  },

  async "constellation-settings-joining"(props) {
    await openMarketAt("Overview")(props);
    await props.page.getByLabel("Description").fill("We swap things that nobody needs.");
  },

  async "constellation-settings-invites"(props) {
    await openMarketAt("Invites")(props);
    for (const name of [/^Juniper/, /^Theo/])
      await props.page.getByRole("checkbox", { name }).check();
    await props.page.getByText("31 used").waitFor();
  },

  /** Of one that is not mine. */
  async "constellation-settings-member"(props) {
    const { page } = props;
    await comeHome(props);
    // Goes by hand through the tile and its menu, since openMarketAt leads only to the market,
    // which is mine. "Invite people" opens the settings, and Overview is chosen from there.
    await flyIn(page);
    await tile(page, "The Great Firefly Count").click();
    await button(page, "Options for The Great Firefly Count").click();
    await menuItem(page, "Invite people").click();
    await openPage(page, "Overview");
  },
};
