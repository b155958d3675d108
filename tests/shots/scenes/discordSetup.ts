/*
 * Walks through pairing Discord channels with nebulas after the bot has joined. openSetup builds a
 * club, lets the bot join with its channels and opens the dialog; the scenes then take one step
 * each. Names on the two sides are alike in three cases, and the numbers in the button names below
 * depend on that, so a change to either list changes them too.
 */
import { flyIn, tile } from "../../app/support/constellation";
import { openSettingsAt } from "../../app/support/constellationSettings";
import { button } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

const CHANNELS = [
  { name: "welcome" },
  { name: "arrivals", parent: "After dark" },
  { name: "moth-photos", parent: "After dark" },
  { name: "lost-umbrellas-hats-and-other-things-that-wander", parent: "After dark" },
  { name: "under the lamp", parent: "Talk", voice: true },
  { name: "The Lounge", parent: "Talk", voice: true },
];

/** With as many more channels over there, and nebulas here. */
async function openSetup(props: Props, more = 0): Promise<void> {
  const { server, page, me } = props;
  await comeHome(props);
  const club = server.createConstellation(me, { name: "Moth Club", accent: "violet" });
  // "arrivals" equals a channel, "moth-photo" is one letter short of one, and "plans" has no
  // counterpart.
  for (const name of ["arrivals", "moth-photo", "plans"]) server.addNebula(club, { name });
  server.addNebula(club, { name: "Under the lamp", kind: "voice" });
  // Eight channels share a parent: with 30 of them, numbers 1 to 8 go under "Fog 1" and the last
  // six, 25 to 30, under "Fog 4".
  const others = Array.from({ length: more }, (_, at) => ({
    name: `what-flew-in-on-a-foggy-evening-${at + 1}`,
    parent: `Fog ${Math.ceil((at + 1) / 8)}`,
  }));
  // Turns "what-flew-in-…" into "who-flew-in-…", so these nebulas resemble the channels without
  // being paired with them.
  for (const { name } of others) server.addNebula(club, { name: name.replace("what", "who") });
  const channels = [...CHANNELS, ...others];
  server.addBridgeBot(me, club, { name: "The Moth Annex", channels });
  await flyIn(page);
  await tile(page, "Moth Club").click();
  await openSettingsAt(page, "Discord bridge");
  await button(page, "Set up channels").click();
  await page.getByRole("dialog", { name: /^Nimbro Bridge joined/ }).waitFor();
}

export const scenes: Scenes = {
  async "discord-setup"(props) {
    await openSetup(props);
    await props.page.getByLabel("Nebula for Discord #welcome").selectOption("new");
  },

  async "discord-setup-too-many"(props) {
    await openSetup(props, 30);
    // The 33 are the 30 extra channels and the three of the fixed list that find no partner:
    // "welcome", the lost umbrellas and "The Lounge".
    await button(props.page, "+ Make new nebulas for the 33 unpaired").click();
  },

  async "discord-setup-tell"(props) {
    await openSetup(props);
    // The three pairs are "arrivals", "moth-photos" with "moth-photo", and "under the lamp", which
    // differs only in its capital.
    await button(props.page, "Bridge 3 channels").click();
    await button(props.page, "Post and finish").waitFor();
  },
};
