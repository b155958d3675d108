/*
 * Pictures the Integrations page with its keys, the form for a new key in three states, and the
 * resetting of a key. openKeys is a scene by itself and also the first stretch of the others, and
 * openNewKey goes on from it to a form with the bot's name filled in.
 */
import { button } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";
import { openMarketAt } from "./constellationSettings";

const openKeys = async (props: Props) => {
  // openMarketAt gives back a function, which is run at once with these props.
  await openMarketAt("Integrations")(props);
  await button(props.page, "Edit Fog Gauge").waitFor();
};

async function openNewKey(props: Props): Promise<void> {
  const { page } = props;
  await openKeys(props);
  await button(page, "+ New API key").click();
  await page.getByLabel("Bot name").fill("Spoon Weather");
}

export const scenes: Scenes = {
  integrations: openKeys,

  async "integrations-key"(props) {
    await openNewKey(props);
    await props.page.getByRole("checkbox", { name: "Post in nebulas you pick" }).check();
    await button(props.page, "#spoons").click();
  },

  async "integrations-key-end"(props) {
    await openNewKey(props);
    // The wrong password is the point here: the scene waits for the alert, not for a key.
    await props.page.getByLabel("Your Nimbro password").fill("wrong");
    await button(props.page, "Make key").click();
    await props.page.getByRole("alert").waitFor();
  },

  async "integrations-secret"(props) {
    await openNewKey(props);
    await props.page.getByLabel("Your Nimbro password").fill(props.me.password);
    await button(props.page, "Make key").click();
    await button(props.page, "I've copied it").waitFor();
  },

  async "integrations-reset-key"(props) {
    await openKeys(props);
    await button(props.page, "Reset key of Fog Gauge").click();
  },
};
