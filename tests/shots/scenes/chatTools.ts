/*
 * Opens the chat with Milo and the tools around its messages: pins, sending later and forwarding.
 * openChat does the server's part first, so that everything is there when the chat opens, and
 * returns the page for the scenes to go on with. openSendLater builds on it for the scenes that
 * need a message already typed.
 */
import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import { button, menuItem, signIn } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";

const HOUR_MS = 3_600_000;

/** The chat with Milo, which has pins, scheduled messages and links to game servers. */
async function openChat({ page, server, me }: Props) {
  const { people, chats } = liveAmongFriends(server, me);
  const say = (text: string) => server.say(people.milo, chats.milo, text);
  // Counted from now, so the scheduled times lie ahead whenever the scenes run.
  const inHours = (hours: number) => new Date(Date.now() + hours * HOUR_MS).toISOString();
  say("The old one is gone: cfx.re/join/closed1");
  say("Horses on Friday? cfx.re/join/dusty12");
  server.pinMessage(me, say("We meet here at eight 🚗 cfx.re/join/harbor7"));
  server.schedule(me, chats.milo, "Have you fed her today? 🍞", inHours(20));
  server.schedule(me, chats.milo, "Market list:\nrye flour\na proper lid", inHours(70));

  await signIn(page, me);
  await page.getByText(people.milo.displayName, { exact: true }).first().click();
  // This name is not in any message above; it shows up once the link to the game server has been
  // resolved, so waiting for it keeps a half-loaded card out of the scene.
  await page.getByText("Harbor Lights Roleplay").waitFor();
  return page;
}

async function openSendLater(props: Props) {
  const page = await openChat(props);
  // Goes to whatever has the focus, so it relies on the message field having it once the chat is
  // open.
  await page.keyboard.type("Good morning!");
  await button(page, "Send later").click();
  return page;
}

export const scenes: Scenes = {
  async "chat-pins"(props) {
    // One pin is set in openChat, the other comes with the prepared world.
    await button(await openChat(props), "Pinned messages (2)").click();
  },

  async "chat-later-menu"(props) {
    await openSendLater(props);
  },

  async "chat-later-custom"(props) {
    await menuItem(await openSendLater(props), "Pick a date & time…").click();
  },

  async "chat-later-panel"(props) {
    const page = await openChat(props);
    await page.getByRole("button", { name: "2 messages scheduled" }).click();
    await button(page, "Edit text").last().click();
  },

  async "chat-forward"(props) {
    const page = await openChat(props);
    await page.getByText("Harbor Lights Roleplay").hover();
    await button(page, "More message options").last().click();
    await menuItem(page, "Forward").click();
    // Counting starts at 0, so this ticks the second and third boxes and leaves the first alone.
    for (const place of [1, 2]) await page.getByRole("checkbox").nth(place).check();
  },
};
