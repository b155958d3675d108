import { seatFor } from "../../../dev/server/world/calls/room";
import { seePictures } from "../../app/support/calls";
import { card, flyIn, openDashboard, tile } from "../../app/support/constellation";
import { button, heading } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

/** Into one with rules and roles, as somebody who has just joined. */
async function join(props: Props): Promise<void> {
  const { page, server, me } = props;
  const { suki, milo, theo, ines } = await comeHome(props);
  const club = server.createConstellation(suki, {
    name: "Moth Club",
    color: "violet",
    accent: "violet",
    description:
      "We hang a sheet between two trees and write down who comes. Say hello in #arrivals, and bring a jumper.",
    rules: ["Be a good teammate", "No lamps without a moth", "What lands on you is yours"],
  });
  server.addMember(club, [milo, theo, ines]);
  server.addNebula(club, { name: "arrivals" });
  for (const [name, color] of [
    ["Lamp holder", "ember"],
    ["Counter", "lagoon"],
    ["Soup", "green"],
  ] as const) {
    const role = server.addRole(club, { name, color, selfAssign: true });
    // "Lamp holder" becomes "lamp-holder". A string in replace changes only the first space, which
    // is enough for these names.
    const word = name.toLowerCase().replace(" ", "-");
    // Each role opens a nebula of its own, so a choice in the welcome has something to unlock.
    server.addNebula(club, { name: word, visibility: "roles", roleIds: [role.id] });
  }
  server.joinConstellation(me, club.id);
  await openDashboard(page);
  await card(page, "Moth Club").click();
  await heading(page, "Welcome to Moth Club, Wren!").waitFor();
}

export const scenes: Scenes = {
  "welcome-about": join,

  async "welcome-rules"(props) {
    await join(props);
    await button(props.page, "Next").click();
  },

  async "welcome-roles"(props) {
    const { page } = props;
    await join(props);
    await button(page, "Next").click();
    // The rules have to be agreed to before Continue leads on to the roles.
    await page.getByRole("checkbox").check();
    await button(page, "Continue").click();
    await button(page, "Counter").click();
  },

  async "live-preview"(props) {
    const { page, server, me } = props;
    const { suki, milo, theo } = await comeHome(props);
    const club = server.createConstellation(suki, { name: "Moth Club", color: "violet" });
    server.addNebula(club, { name: "arrivals" });
    const lamp = server.addNebula(club, { name: "Under the lamp", kind: "voice" });
    server.addMember(club, [me, milo, theo]);
    // They join before callIn is asked, as the id of the call in this nebula is needed for Milo's
    // seat.
    for (const person of [suki, milo, theo]) server.joinVoice(person, club, lamp);
    const media = await server.media();
    // The screen needs both halves: a seat in the media room that sends pictures, and the server's
    // word that Milo shares.
    media.seatWithScreen(seatFor(milo, server.callIn(lamp).id));
    server.shareInVoice(milo, lamp);
    await flyIn(page);
    await tile(page, "Moth Club").click();
    await button(page, "Preview Milo's screen").press("Enter");
    await seePictures(page, 1);
  },
};
