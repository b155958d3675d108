import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import { button, menuItem, signIn } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";

async function openCard(
  { page, server, me }: Props,
  username: "suki" | "milo" | "theo" | "marlow",
) {
  const { people } = liveAmongFriends(server, me);
  await signIn(page, me);
  if (username === "marlow") await page.getByRole("button", { name: /^Pending/ }).click();
  const { displayName } = people[username];
  await button(page, `View ${displayName}'s profile`).first().click();
  await page.getByRole("dialog", { name: `${displayName} profile` }).waitFor();
  return page;
}

export const scenes: Scenes = {
  async "profile-friend"(props) {
    const page = await openCard(props, "theo");
    const theo = [...props.me.friends.keys()].find(({ username }) => username === "theo");
    if (theo) props.server.goLiveOn(theo, { title: "Lighting every lantern, one hand only" });
    await page.getByText("Live on Twitch").waitFor();
  },

  async "profile-games"(props) {
    const page = await openCard(props, "theo");
    await button(page, "My games").click();
    await page.getByText("Most played").waitFor();
  },

  async "profile-stranger"(props) {
    await openCard(props, "marlow");
  },
  async "profile-mine"(props) {
    const { page, server, me } = props;
    liveAmongFriends(server, me);
    await signIn(page, me);
    await button(page, "Settings").click();
    await menuItem(page, "View my profile").click();
    await page.getByText("a friend sees").waitFor();
  },
  async "profile-board"(props) {
    await openCard(props, "suki");
  },
};
