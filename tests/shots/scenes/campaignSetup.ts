/*
 * Pictures the setup of a campaign, new or existing. The new one is made from within a call; the
 * others open the demo campaign's settings as its game master and go to one step.
 */
import { button } from "../../app/support/steps";
import { openTable } from "../atTable";
import { joinWalkers } from "../inCall";
import type { Props, Scenes } from "../scene";

/** Of the demo campaign. */
async function openSettings(props: Props) {
  const { page } = props;
  await openTable(props, "gm");
  await button(page, "Campaign hub").click();
  await button(page, "Campaign settings").click();
}

/**
 * Returns a scene for the named step. The button is looked for within the step navigation, so the
 * same words elsewhere on the page don't count.
 */
const at = (step: string) => async (props: Props) => {
  await openSettings(props);
  const steps = props.page.getByRole("navigation", { name: "Setup steps" });
  await steps.getByRole("button", { name: step }).click();
};

export const scenes: Scenes = {
  /** In a call, right after it was made. */
  async "setup-new"(props) {
    const { page } = props;
    await joinWalkers(props, "Join", "suki", "kofi");
    await button(page, "Campfire: play a tabletop game together").click();
    await button(page, "New campaign").click();
    await page.getByLabel("Campaign name").fill("The Sunken Crypt");
    await button(page, "Start it").click();
    // This button shows that the campaign has been made and its setup has opened.
    await button(page, "Skip setup").waitFor();
  },

  "setup-story": at("Name and picture"),
  "setup-settings": openSettings,
  "setup-players": at("Invite players"),
  "setup-scene": at("First scene"),
  "setup-session": at("First session"),
};
