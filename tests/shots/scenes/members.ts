/*
 * Shows what can be done with a member from the list beside a nebula, and how that list looks when
 * it is very long. The menu and the kick go on from where inOwn stops, with Suki's row pressed in
 * a constellation of my own.
 */
import { flyIn, nebulaRow, tile } from "../../app/support/constellation";
import { button, menuItem } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

/**
 * Looks only inside the Members region, because a name such as Suki's can be on other buttons too,
 * as when she sits in voice.
 */
const memberRow = ({ page }: Pick<Props, "page">, name: string) =>
  page.getByRole("complementary", { name: "Members" }).getByRole("button", { name });

/** Beside a nebula, as one of those who run the place. */
export async function inOwn(props: Props) {
  const { page, server, me } = props;
  const { suki, milo } = await comeHome(props);
  const club = server.createConstellation(me, { name: "Moth Club", accent: "violet" });
  server.addRole(club, { name: "Lamp keeper", color: "violet" });
  server.addRole(club, { name: "Night owl", color: "lagoon", selfAssign: true });
  // The role is given by its name, so it has to be made first.
  server.addMember(club, [suki, milo], "Lamp keeper");
  server.addNebula(club, { name: "arrivals" });
  const lamp = server.addNebula(club, { name: "Under the lamp", kind: "voice" });
  server.joinVoice(suki, club, lamp);
  await flyIn(page);
  await tile(page, "Moth Club").click();
  await memberRow(props, "Suki").click();
}

export const scenes: Scenes = {
  "members-card": inOwn,

  async "members-menu"(props) {
    await inOwn(props);
    await button(props.page, "More").click();
  },

  async "members-kick"(props) {
    await inOwn(props);
    await button(props.page, "More").click();
    await menuItem(props.page, "Kick Suki").click();
  },

  async "members-of-1250"(props) {
    const { page } = props;
    await comeHome(props);
    await flyIn(page);
    await tile(page, "The Great Firefly Count").click();
    await nebulaRow(page, "meadows").click();
    await button(page, "Everyone A–Z").click();
    // The way back is there only when the list has changed to everyone.
    await button(page, "Back to who is online").waitFor();
  },
};
