/*
 * Poses the main screen with its friend filters, menus, chats and searches, and for accounts that
 * are new, restricted or cut off. Most scenes begin with comeHome, while the new and the
 * restricted account sign in without its friends. Small openers are shared so that one scene can
 * go on where another ends: the start of a chat follows from the empty one, and the question about
 * blocking from the friend menu.
 */
import type { Nimbro } from "../../../bridge/contract";
import { messageRow } from "../../app/support/conversation";
import { button, heading, menuItem, openGear, signIn, status } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

/**
 * This is for the type checker only. The value lives in the page, so it can be used just inside
 * functions that evaluate runs there.
 */
declare const nimbro: Nimbro;

const filtered = (name: RegExp) => async (props: Props) => {
  await comeHome(props);
  // Searching within the navigation keeps the pattern from matching buttons elsewhere on the page.
  const filters = props.page.getByRole("navigation", { name: "Friend filters" });
  await filters.getByRole("button", { name }).click();
};

async function openFriendMenu(props: Props): Promise<void> {
  await comeHome(props);
  await button(props.page, "More options for Ines Carvalho").click();
}

async function openChat(props: Props): Promise<void> {
  await comeHome(props);
  await button(props.page, "Message Suki Marsh").click();
  await messageRow(props.page, "they're showing off").waitFor();
}

async function openEmptyChat(props: Props): Promise<void> {
  await comeHome(props);
  await button(props.page, "Message Noor Haddad").click();
  await button(props.page, "Wave 👋").waitFor();
}

export const scenes: Scenes = {
  async "main-screen"(props) {
    await comeHome(props);
  },
  "main-screen-online": filtered(/Online/),
  "main-screen-offline": filtered(/Offline/),
  "main-screen-pending": filtered(/Pending/),
  "main-screen-blocked": filtered(/Blocked/),
  "main-screen-friend-menu": openFriendMenu,
  "main-screen-chat": openChat,
  "main-screen-empty-chat": openEmptyChat,

  async "main-screen-start-of-chat"(props) {
    await openEmptyChat(props);
    await button(props.page, "Wave 👋").click();
    await props.page.getByText("Sent", { exact: true }).waitFor();
  },

  async "main-screen-new-account"({ page, me }) {
    await signIn(page, me);
    await heading(page, "Every glow starts with one friend").waitFor();
  },

  async "main-screen-restricted"({ page, me }) {
    // Set before signing in, so the account is restricted from the start.
    me.restricted = true;
    await signIn(page, me);
    await button(page, "Online").click();
    await openGear(page);
  },

  async "main-screen-searches"(props) {
    await comeHome(props);
    await props.page.getByLabel("Search friends").fill("@robin");
    await props.page.getByRole("combobox").fill("m");
  },

  async "main-screen-confirmation"(props) {
    await openFriendMenu(props);
    await menuItem(props.page, "Block").click();
  },

  async "main-screen-reconnecting"(props) {
    const { page, server } = props;
    await openChat(props);
    // The chat is opened while the connection still stands. After the cut, the search for felix is
    // sent, and the scene waits for a notice that can be dismissed.
    server.cutOff();
    await status(page, "Reconnecting to Nimbro…").waitFor();
    await page.getByRole("combobox").fill("felix");
    await page.keyboard.press("Enter");
    await button(page, "Dismiss").waitFor();
  },

  async "main-screen-larger-text"(props) {
    await props.page.evaluate(() => nimbro.app.setSettings({ textSize: "larger" }));
    // A ratio above 1 tells that the larger text has taken hold. This relies on a ratio of 1
    // beforehand; at 2 the wait would be over at once.
    await props.page.waitForFunction(() => devicePixelRatio > 1);
    await comeHome(props);
  },
};
