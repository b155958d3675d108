/*
 * Shows the dock of chats over the dashboard or inside a nebula, from its hint at the edge to an
 * open chat with pictures. The scenes begin with flyUp, which fills the world, signs in and leaves
 * the page where the dock is available. Those that need the dock up call raise next, and only then
 * can they reach for a face or a button in it. Messages sent through the server after flyUp arrive
 * while the page is open.
 */
import type { Page } from "playwright-core";
import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import { paint } from "../../../dev/server/media/paint";
import { card, nebulaRow, openDashboard } from "../../app/support/constellation";
import { button, chooseFile, signIn } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";

const face = (page: Page, name: RegExp) =>
  page.getByRole("navigation", { name: "Your Nimbro chats" }).getByRole("button", { name });

/** It stays up although the pointer leaves for the picture. */
async function raise(page: Page): Promise<void> {
  // The handle refers to the very object that the listeners read, so a later evaluate can switch
  // them on inside the page.
  const stillness = await page.evaluateHandle(() => {
    const stillness = { on: false };
    // Capturing on the window comes before the listeners on the elements below it, so once the
    // switch is on, those never hear that the pointer moved or left. Clicks are other events and
    // still get through.
    for (const type of ["pointermove", "pointerleave", "pointerout"])
      addEventListener(type, (event) => stillness.on && event.stopImmediatePropagation(), true);
    return stillness;
  });
  // The switch has to be off here, since the dock comes up through this very hover. It is turned
  // on once the button inside shows that the dock has risen.
  await page.getByTitle("Your Nimbro chats").hover();
  await button(page, "Back to Nimbro home").waitFor();
  await stillness.evaluate((stillness) => {
    stillness.on = true;
  });
}

async function flyUp({ page, server, me }: Props, where: "dashboard" | "nebula") {
  // The friends and their chats must exist before signing in, because the next wait looks for one
  // of those chats.
  const friends = liveAmongFriends(server, me);
  await signIn(page, me);
  await page.getByText("Cello practice").first().waitFor();
  await openDashboard(page);
  if (where === "nebula") {
    await card(page, "The Long Table").click();
    await nebulaRow(page, "tavern-talk").click();
    await page.getByRole("textbox", { name: "Message tavern-talk" }).waitFor();
  }
  await page.getByTitle("Your Nimbro chats").waitFor();
  return friends;
}

export const scenes: Scenes = {
  /** What stands at the edge while it is down. */
  async "chat-dock-hint"(props) {
    await flyUp(props, "nebula");
  },

  async "chat-dock-raised"(props) {
    await flyUp(props, "dashboard");
    await raise(props.page);
    await face(props.page, /^Suki/).focus();
  },

  async "chat-dock-peek"(props) {
    const { page, server } = props;
    const { people, chats } = await flyUp(props, "nebula");
    // The dock is not raised here: the message itself brings up the quick reply, which is filled
    // in but not sent.
    server.say(people.suki, chats.suki, "Are you up there? The kettle is on, and there is cake 🍰");
    await page.getByRole("textbox", { name: "Quick reply" }).fill("On my way");
  },

  async "chat-dock-mini"(props) {
    const { page, server, me } = props;
    const { people, chats } = await flyUp(props, "nebula");
    const photo = (name: string, width: number, height: number) =>
      server.upload(people.suki, chats.suki, name, paint(name, { width, height }));
    // One picture is wide and one is tall, so the chat has to lay out both shapes side by side.
    const attachments = [photo("pond.png", 640, 480), photo("reeds.png", 480, 640)];
    server.say(people.suki, chats.suki, "Look what I found by the water", { attachments });
    server.say(me, chats.suki, "Oh, how lovely! Is that the old boat house?");
    await raise(page);
    await face(page, /^Suki/).click();
    await page.getByText("old boat house").last().waitFor();
    const file = (name: string) => ({
      name,
      mimeType: "image/png",
      buffer: paint(name, { width: 80, height: 80 }),
    });
    // These two are only chosen, not sent, so they wait beside the empty message field.
    await chooseFile(button(page, "Add a picture"), [file("ridge.png"), file("lake.png")]);
    await page.getByPlaceholder("Add a message, or press Enter to send").waitFor();
  },

  async "chat-dock-all"(props) {
    const { page } = props;
    await flyUp(props, "dashboard");
    await raise(page);
    await face(page, /^Suki/).click();
    await button(page, "All your chats").click();
    await page.getByRole("dialog", { name: "All chats" }).waitFor();
  },

  async "chat-dock-new"(props) {
    const { page } = props;
    await flyUp(props, "nebula");
    await raise(page);
    await button(page, "All your chats").click();
    await button(page, "New message").click();
    await page.getByText("Your friends").waitFor();
  },
};
