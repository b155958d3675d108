/*
 * Opens profile cards for friends, for a stranger and for the signed-in person. openCard signs in,
 * finds the person's button, waits for the card and returns the person, so that a scene can go on
 * to change them on the server. One's own profile is reached through the gear menu instead.
 */
import { button, menuItem, openGear } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

async function openCard(props: Props, username: "suki" | "theo" | "marlow") {
  const { page } = props;
  const person = (await comeHome(props))[username];
  // Marlow is looked for under Pending. The pattern is tied only to the start of the name, so
  // anything after the word is accepted.
  if (username === "marlow") await page.getByRole("button", { name: /^Pending/ }).click();
  // Playwright refuses to click when several buttons match, hence the first.
  await button(page, `View ${person.displayName}'s profile`).first().click();
  await page.getByRole("dialog", { name: `${person.displayName} profile` }).waitFor();
  return person;
}

export const scenes: Scenes = {
  async "profile-friend"(props) {
    const theo = await openCard(props, "theo");
    // Theo goes live with the card already open, so the wait below shows that the open card has
    // taken up the change.
    props.server.goLiveOn(theo, { title: "Lighting every lantern, one hand only" });
    await props.page.getByText("Live on Twitch").waitFor();
  },

  async "profile-games"(props) {
    await openCard(props, "theo");
    await button(props.page, "My games").click();
    await props.page.getByText("Most played").waitFor();
  },

  async "profile-stranger"(props) {
    await openCard(props, "marlow");
  },

  async "profile-mine"(props) {
    const { page } = props;
    await comeHome(props);
    await openGear(page);
    await menuItem(page, "View my profile").click();
    await page.getByText("a friend sees").waitFor();
  },

  async "profile-board"(props) {
    await openCard(props, "suki");
  },
};
