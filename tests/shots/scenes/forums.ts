/*
 * Pictures a forum as a list, with one signal open and with a new signal begun, and then the
 * following of a nebula from both ends. Four of the scenes go through openForum, which returns
 * once the Signals list is there. The last one takes its own way, into Night Walks.
 */
import { flyIn, nebulaRow, tile } from "../../app/support/constellation";
import { messageRow } from "../../app/support/conversation";
import { button } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

async function openForum(props: Props): Promise<void> {
  const { page } = props;
  await comeHome(props);
  await flyIn(page);
  await tile(page, "The Great Firefly Count").click();
  await nebulaRow(page, "ask-a-counter").click();
  await page.getByRole("list", { name: "Signals" }).waitFor();
}

export const scenes: Scenes = {
  "forum-list": openForum,

  async "forum-signal"(props) {
    const { page } = props;
    await openForum(props);
    // A piece of the title is enough to find the signal, whatever else its button says.
    await page.getByRole("button", { name: /blinks twice/ }).click();
    await messageRow(page, "changes its hat").waitFor();
  },

  async "forum-new-signal"(props) {
    const { page } = props;
    await openForum(props);
    await button(page, "+ New signal").click();
    // Gear can name a button outside the form too, so the last one in page order is clicked.
    await button(page, "Gear").last().click();
  },

  async "forum-follow"(props) {
    const { page } = props;
    await openForum(props);
    // Follow is pressed in a neighbouring nebula of the same constellation, so the forum is only a
    // stop on the way.
    await nebulaRow(page, "tonights-number").click();
    await button(page, "Follow").click();
    await page.getByRole("dialog").waitFor();
  },

  async "forum-followed"(props) {
    const { page } = props;
    await comeHome(props);
    await flyIn(page);
    await tile(page, "Night Walks").click();
    await nebulaRow(page, "firefly-news").click();
    await messageRow(page, "a million").waitFor();
  },
};
