import { button, heading, signIn, status } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

async function pressShortcut(props: Props, key: string): Promise<void> {
  await comeHome(props);
  await props.page.keyboard.press(`Meta+${key}`);
  await props.page.getByRole("dialog").waitFor();
}

export const scenes: Scenes = {
  async "add-friend"(props) {
    const { page, server } = props;
    server.addPerson({ username: "rachel", displayName: "Rachel Amari" });
    await comeHome(props);
    await button(page, "Add friend").click();
    await page.getByLabel("Search for people").fill("ra");
    await button(page, "Request sent · Cancel").waitFor();
  },

  async "add-friend-invite"({ page, me }) {
    await signIn(page, me);
    await button(page, "Email an invite instead").click();
    await page.getByLabel("Friend's email address").fill("robin@moss.example");
    await page.keyboard.press("Enter");
    await status(page, "Invite sent").waitFor();
  },

  async "add-friend-reset-link"({ page, me }) {
    await signIn(page, me);
    await button(page, "Add a friend").click();
    await button(page, "Reset link").click();
  },

  async "friend-link"({ page, server, me, system }) {
    const milo = server.addPerson({ username: "milo", displayName: "Milo Okafor" });
    await signIn(page, me);
    await system.startAgain([`nimbro://i/${milo.friendLink}`]);
    await heading(page, "Add Milo as a friend?").waitFor();
  },

  "quick-switcher": (props) => pressShortcut(props, "k"),

  async "quick-switcher-query"(props) {
    await pressShortcut(props, "k");
    await props.page.keyboard.type("m");
  },

  shortcuts: (props) => pressShortcut(props, "/"),
};
