/*
 * Searches through all messages or within one chat. searchAll fills the world, signs in, runs a
 * search from the friend finder and returns the results panel, in which the scenes look for hits
 * or for the notice that there are none.
 */
import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import { openChat } from "../../app/support/conversation";
import { button, signIn } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";

async function searchAll({ page, server, me }: Props, words: string) {
  liveAmongFriends(server, me);
  await signIn(page, me);
  await page.getByRole("combobox", { name: "Find a friend or chat" }).fill(words);
  await button(page, `Search messages for “${words}”`).click();
  return page.getByRole("region", { name: "Search messages" });
}

export const scenes: Scenes = {
  async "search-results"(props) {
    const panel = await searchAll(props, "the");
    // Pressing a hit leads to its message. The highlighted article shows that the chat has got
    // there.
    await panel.locator("mark").last().click();
    await props.page.locator("article[data-highlighted]").waitFor();
  },

  async "search-nothing"(props) {
    const panel = await searchAll(props, "zeppelin");
    await panel.getByText("No messages found").waitFor();
  },

  async "search-chat"({ page, server, me }) {
    const { people, chats } = liveAmongFriends(server, me);
    // say returns the message it made, which is pinned before Wren signs in.
    server.pinMessage(me, server.say(people.milo, chats.milo, "Bread is out"));
    await signIn(page, me);
    await openChat(page, people.milo.displayName);
    await button(page, "Search this chat").click();
    // Nothing is typed, so the hint about the shortest search stays up.
    await page.getByText("Type at least 2 characters.").waitFor();
  },
};
