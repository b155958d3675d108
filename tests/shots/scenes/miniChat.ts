/*
 * Fills a nebula with a mention, a poll and an answer, opens it as a mini chat, and leaves a
 * message of mine in it that could not be sent.
 */
import { openMiniChat } from "../../app/support/miniChat";
import { comeHome } from "../comeHome";
import type { Scenes } from "../scene";

const SEND = "POST /conversations/:id/messages";

export const scenes: Scenes = {
  async "mini-chat"(props) {
    const { page, server, me } = props;
    const { suki, milo } = await comeHome(props);
    const pond = server.createConstellation(suki, { name: "Pond Watch", color: "green" });
    const { chat } = server.addNebula(pond, { name: "newts" });
    for (const person of [milo, me]) server.addMember(pond, person);
    server.say(suki, chat, `They are **awake**, @${me.username}`);
    server.startPoll(suki, chat, "What do we bring?", ["Blankets", "Lemonade 🍋"], true);
    server.say(milo, chat, "And whatever is left of the soup 🍲");
    const mini = await openMiniChat(page, "newts", "Pond Watch");
    await mini.getByText("left of the soup").waitFor();
    // Set only now, after the chat has opened with what the others said. The 500 then meets my own
    // message, which stays in the chat as "Not sent".
    server.answer(SEND, 500);
    await mini.getByRole("textbox").fill("Is anybody making tea?");
    await mini.getByRole("textbox").press("Enter");
    await mini.getByText("Not sent").waitFor();
  },
};
