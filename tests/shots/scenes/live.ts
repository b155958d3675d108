/*
 * Brings the app to the pictures around a live broadcast: the dialog that starts one, the
 * broadcaster's panel, a viewer's window, and word of a stream on another site. What broadcast
 * does goes on from the dialog that openDialog leaves open, while watch starts afresh with two
 * windows, one for each side. The people of the demo world are handed from helper to scene, so
 * that a scene can let them watch or go live. Each scene ends on a wait for something on the page,
 * so that it is done only when that can be seen.
 */
import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import type { Person } from "../../../dev/server/world/people";
import { seePictures } from "../../app/support/calls";
import { openChat } from "../../app/support/conversation";
import { button, signIn, startAs } from "../../app/support/steps";
import { talkToJuniper } from "../inCall";
import type { Props, Scenes } from "../scene";

const TITLE = "Building the castle, tower three";

async function openDialog({ page, server, me }: Props) {
  const { people } = liveAmongFriends(server, me);
  await signIn(page, me);
  await button(page, "Go live").click();
  // The dialog counts as open only once it has something to choose from, not as soon as its frame
  // is there.
  await page.getByRole("dialog").getByRole("radio").first().waitFor();
  return people;
}

async function broadcast(props: Props) {
  const people = await openDialog(props);
  const dialog = props.page.getByRole("dialog");
  await dialog.getByRole("textbox").fill(TITLE);
  // The button that opened the dialog has the same name, so last() takes the one that comes later
  // in the document, which is the dialog's.
  await button(props.page, "Go live").last().click();
  // The count of viewers is part of the button's name, so this waits for a broadcast that runs and
  // has nobody in it yet.
  await button(props.page, "Live · 0 watching").waitFor();
  return people;
}

/** Juniper is live in a window of her own, and I watch. */
async function watch(props: Props) {
  const { page, server, me, start } = props;
  const { people } = liveAmongFriends(server, me);
  const [{ page: theirs }] = await Promise.all([
    startAs({ start }, people.juniper, { computer: "juniper" }),
    signIn(page, me),
  ]);
  await openChat(page, people.milo.displayName);
  await button(theirs, "Go live").click();
  await theirs.getByRole("dialog").getByRole("textbox").fill(TITLE);
  await theirs.getByRole("dialog").getByRole("radio").first().check();
  await button(theirs, "Go live").last().click();
  // The title is how my window finds the broadcast, so it has to be the very text that Juniper
  // filled in.
  await page.getByTitle(TITLE).click();
  await seePictures(page, 1);
  return theirs;
}

/** Theo has just gone live on another site, and says a lot about it. */
async function hearOfStream({ page, server }: Props, theo: Person) {
  server.goLiveOn(theo, {
    title: "Lighting every lantern in the old harbour, one hand only, until the fog lifts",
    game: "Moss & Lanterns",
  });
  await page.getByText("went live on Twitch").waitFor();
}

export const scenes: Scenes = {
  "live-dialog": async (props) => void (await openDialog(props)),

  async "live-panel"(props) {
    const { suki, milo, juniper } = await broadcast(props);
    const { page, server, me } = props;
    // Viewers can come only after broadcast has started one. The three of them take the button
    // from "0 watching" to "3 watching", and the click below waits for that name.
    for (const friend of [suki, milo, juniper]) server.watchLive(friend, me);
    await button(page, "Live · 3 watching").click();
    await page.getByText("Watching now · 3").waitFor();
  },

  async "live-panel-alone"(props) {
    await broadcast(props);
    await button(props.page, "Live · 0 watching").click();
    await props.page.getByText("Nobody watching yet").waitFor();
  },

  "live-viewer": async (props) => void (await watch(props)),

  async "live-viewer-full-screen"(props) {
    await watch(props);
    await button(props.page, "Full screen").click();
    await button(props.page, "Exit full screen").waitFor();
  },

  async "live-ended"(props) {
    const theirs = await watch(props);
    // The one who watches is me. Juniper stops in her window, and the end is awaited in mine.
    await button(theirs, "Live · 1 watching").click();
    await button(theirs, "Stop broadcast").click();
    await button(props.page, "Back to chats").waitFor();
  },

  async "live-elsewhere"(props) {
    const { page, server, me } = props;
    const { people } = liveAmongFriends(server, me);
    await signIn(page, me);
    await openChat(page, people.milo.displayName);
    await hearOfStream(props, people.theo);
  },

  async "live-elsewhere-in-call"(props) {
    const { people } = await talkToJuniper(props);
    await hearOfStream(props, people.theo);
  },

  async "live-elsewhere-over-dialog"(props) {
    // The dialog stays open while the news of Theo comes in.
    const { theo } = await openDialog(props);
    await hearOfStream(props, theo);
  },
};
