/*
 * Pictures a call that goes on while something else is looked at, and the ways into a call from
 * outside. The first scenes join a call with Juniper and then open another chat or a table, so
 * that the call has to float. The others mostly lay the call on the server before signing in, so
 * the page finds it already running.
 */
import { layDemoTable } from "../../../dev/server/demoWorld/campfire/demoTable";
import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import { openChat } from "../../app/support/conversation";
import { button, signIn, startAs } from "../../app/support/steps";
import { joinTable } from "../../app/support/tabletop";
import { talkToJuniper } from "../inCall";
import type { Props, Scenes } from "../scene";

/** A call runs among some of the group, and rings for one more. */
async function groupCall({ page, server, me }: Props, video = false) {
  // Suki starts the call and rings three; Kofi and Bram join, which leaves Yuki still being rung.
  // The signed-in person is neither rung nor joined, so the page shows the offer to join.
  const { people, chats } = liveAmongFriends(server, me);
  const { suki, kofi, bram, yuki } = people;
  const call = server.startCall(suki, chats.walkers, { video, ring: [kofi, bram, yuki] });
  for (const person of [kofi, bram]) server.joinCall(person, call);
  await signIn(page, me);
  return people;
}

export const scenes: Scenes = {
  /** With the other person on camera. */
  async "call-beside-video"(props) {
    const { page, server, me, start } = props;
    const { people } = liveAmongFriends(server, me);
    // The two pages start side by side to save time, and both must be ready before the call is
    // made. Only Juniper's page is taken from the results.
    const [{ page: theirs }] = await Promise.all([
      startAs({ start }, people.juniper, { computer: "juniper" }),
      signIn(page, me),
    ]);
    await openChat(page, people.juniper.displayName);
    await button(page, "Start video call").click();
    await button(theirs, "Answer with video").click();
    // Leaving Juniper's chat is what makes the call float.
    await openChat(page, people.milo.displayName);
    const float = page.getByRole("region", { name: "Your call with Juniper Vale" });
    await float.locator("video").waitFor();
    // A video element is visible before it has a picture, so this waits until one has played for
    // half a second.
    await page.waitForFunction(() =>
      [...document.querySelectorAll("video")].some(({ currentTime }) => currentTime > 0.5),
    );
  },

  async "call-beside-voice"(props) {
    const { page } = props;
    const { people } = await talkToJuniper(props);
    await openChat(page, people.milo.displayName);
    await button(page, "Hide the floating video").waitFor();
  },

  async "call-beside-hidden"(props) {
    // Builds on the scene above, which ends with the call floating and its hide button in place.
    await scenes["call-beside-voice"]?.(props);
    await button(props.page, "Hide the floating video").click();
    await button(props.page, "Show the floating video").waitFor();
  },

  async "call-over-table"(props) {
    const { page, server, me } = props;
    const { milo, suki } = (await talkToJuniper(props)).people;
    const chat = server.addChat({ members: [me, milo, suki], name: "Lanterns" });
    await joinTable(props, page, me, layDemoTable(server, me, chat, [milo, suki]));
    await button(page, "Hide the floating video").waitFor();
  },

  async "call-join-bar"(props) {
    await groupCall(props, true);
    await openChat(props.page, "Slow Walkers");
    await button(props.page, "Join with video").waitFor();
  },

  async "call-join-bar-beside-search"(props) {
    await groupCall(props);
    await openChat(props.page, "Slow Walkers");
    await button(props.page, "Search this chat").click();
  },

  async "call-lines"(props) {
    await groupCall(props);
    await button(props.page, "Groups").click();
    await props.page.getByText("In call").first().waitFor();
  },

  /** The most that stands in a header, beside a search. */
  async "call-buttons-beside-search"({ page, server, me }) {
    const { chats } = liveAmongFriends(server, me);
    server.muteChat(me, chats.walkers, "forever");
    // The message is said first and its result pinned. Muting and pinning come before sign-in, so
    // the header is full from the start.
    server.pinMessage(me, server.say(me, chats.walkers, "Nine o’clock at the bridge"));
    await signIn(page, me);
    await openChat(page, "Slow Walkers");
    await button(page, "Search this chat").click();
  },

  async "call-elsewhere"({ page, server, me }) {
    const { people, chats } = liveAmongFriends(server, me);
    // The call is started for this person on the server, not from the page, so the page that signs
    // in offers to switch the call over to itself.
    server.joinCall(people.juniper, server.startCall(me, chats.juniper));
    await signIn(page, me);
    await button(page, "Switch here").waitFor();
  },
};
