/*
 * Shows the settings page of the Discord bridge through its life: linked, waiting, lost, linked to
 * a large server, and seen from a nebula. The market starts out linked, so scenes that need
 * another state turn the bridge off first or let the server lose its bot. The page stays open
 * meanwhile and follows what the server does.
 */
import { nebulaRow } from "../../app/support/constellation";
import { button } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";
import { marketOf, openMarketAt } from "./constellationSettings";

const PAGE = "Discord bridge";

/** As many as there are on a server that has grown for years. */
const MANY = ["Welcome", "Off the record", "Projects that will be finished next week"].flatMap(
  (parent) =>
    ["general", "off-topic", "show-and-tell", "the-one-where-everybody-is-polite-about-soup"].map(
      (name, at) => ({ name: at ? `${name}-${parent.length}` : name, parent }),
    ),
);

async function linkAnew(props: Props, name: string, channels = MANY): Promise<void> {
  const { page, server, me } = props;
  await openMarketAt(PAGE)(props);
  await button(page, "Turn off").click();
  // The old link has to be gone before the new bot arrives, and this button shows that it is.
  await button(page, "Add to Discord").waitFor();
  server.addBridgeBot(me, marketOf(props), { name, channels });
  await button(page, "Bridge channels").waitFor();
}

export const scenes: Scenes = {
  async "discord-bridge"(props) {
    await openMarketAt(PAGE)(props);
    await button(props.page, "Set up channels").waitFor();
  },

  async "discord-bridge-lower"(props) {
    await openMarketAt(PAGE)(props);
    await button(props.page, "Post in Nimbro").scrollIntoViewIfNeeded();
  },

  async "discord-bridge-waiting"(props) {
    const { page } = props;
    await openMarketAt(PAGE)(props);
    await button(page, "Turn off").click();
    // No bot is added afterwards, so the page goes on waiting.
    await button(page, "Add to Discord").click();
    await page.getByText("Waiting for Discord…").waitFor();
  },

  async "discord-bridge-lost"(props) {
    await openMarketAt(PAGE)(props);
    // Done on the server while the page is open, which then goes back to offering the first step.
    props.server.loseBridgeBot(marketOf(props));
    await button(props.page, "Add to Discord").waitFor();
  },

  "discord-bridge-many": (props) =>
    linkAnew(props, "The Society for the Appreciation of Things Found Under Other Things"),

  async "discord-bridge-messages"(props) {
    const { page } = props;
    await openMarketAt(PAGE)(props);
    await button(page, "Post in Nimbro").click();
    // Closes the settings, which would otherwise cover the row clicked next.
    await page.keyboard.press("Escape");
    await nebulaRow(page, "soup").click();
    await page.getByRole("article").getByText("Messages here are now shared").waitFor();
  },
};
