/*
 * Pictures the start board, a table lit by somebody else, and the chats beside a table. The board
 * is reached from a running call, so those scenes join the walkers first. What the board should
 * list is laid on the server before its button is pressed.
 */
import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import { paint } from "../../../dev/server/media/paint";
import { openChat } from "../../app/support/conversation";
import { button, signIn, status } from "../../app/support/steps";
import { openTable } from "../atTable";
import { joinWalkers } from "../inCall";
import type { Scenes } from "../scene";

export const scenes: Scenes = {
  /** In a call, among campaigns that I run and play in. */
  async "start-board"(props) {
    const { server, me, page } = props;
    const { people, chats, call } = await joinWalkers(props, "Join", "suki", "kofi");
    // Three campaigns give the board its variety: one run by the person on the page, one of Suki's
    // in which they have a character, and one of Kofi's in which they have none.
    server.makeCampaign(me, chats.walkers, { name: "The Sunken Crypt" });
    const moths = server.makeCampaign(people.suki, chats.walkers, {
      name: "Moths over Marrow Hill",
    });
    const sheet = { race: "Halfling", classes: [{ name: "Rogue", level: 3 }] };
    const pip = server.addCharacter(moths, { name: "Pip Underleaf", owner: me, sheet });
    // Set on the character itself after the picture is kept, as the file's id is only known then.
    pip.portraitFileId = server.keepFile(paint("moth")).id;
    server.makeCampaign(people.kofi, chats.walkers, { name: "One evening in the salt mine" });
    // Of the three, only Suki's is lit in the call.
    server.lightTable(people.suki, moths, call);
    await button(page, "Campfire: play a tabletop game together").click();
    await page.getByText("Pip Underleaf").waitFor();
  },

  async "start-board-empty"(props) {
    const { page } = props;
    await joinWalkers(props, "Join", "suki", "kofi");
    await button(page, "Campfire: play a tabletop game together").click();
    await button(page, "New campaign").click();
    // The name is typed but not sent, so the form stays open for the picture.
    await page.getByLabel("Campaign name").fill("The Lantern Road");
  },

  async "table-lit"(props) {
    const { server, page, me } = props;
    const { people, chats } = liveAmongFriends(server, me);
    const call = server.startCall(people.suki, chats.walkers, { ring: [people.kofi] });
    await server.seatInCall(call, people.suki, people.kofi);
    await signIn(page, me);
    await openChat(page, people.milo.displayName);
    const moths = server.makeCampaign(people.suki, chats.walkers, {
      name: "Moths over Marrow Hill",
    });
    // Lit only after the page is signed in and showing Milo's chat, so the news arrives while the
    // person is elsewhere, and the status message appears.
    server.lightTable(people.suki, moths, call);
    await status(page, "Campfire is lit").waitFor();
  },

  async "table-chat"(props) {
    const { page } = props;
    const { people } = await openTable(props, "player");
    // Focus alone is used here, not a click, before the chats are looked for in their navigation.
    await button(page, "Show your Nimbro chats").focus();
    const chats = page.getByRole("navigation", { name: "Your Nimbro chats" });
    await chats.getByRole("button", { name: people.milo.displayName }).click();
    await button(page, "Minimize").waitFor();
  },
};
