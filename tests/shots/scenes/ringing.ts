/*
 * Stages calls that ring for Wren and calls that Wren starts. readChat fills the world, signs in,
 * opens a chat and returns the people and chats. ring then has Suki call from the server, while
 * addPeople starts a group call in the page and changes its members on the server. The scenes vary
 * these two or begin from readChat themselves.
 */
import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import { chatRow } from "../../app/support/mainScreen";
import { button, signIn } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";

async function readChat({ page, server, me }: Props, title: string, list?: "Pinned chats") {
  const home = liveAmongFriends(server, me);
  await signIn(page, me);
  await chatRow(page, title, list).getByRole("button").first().click();
  // Names match by part, so this fits the message box of whichever chat was opened.
  await page.getByRole("textbox", { name: "Message " }).waitFor();
  return home;
}

/** Suki calls while Wren reads another chat. */
async function ring(props: Props, { video = false, group = false, busy = false } = {}) {
  const { people, chats } = await readChat(props, "Milo Okafor");
  // Wren must be in the call with Milo before Suki rings. The mute button shows that the call has
  // begun.
  if (busy) {
    await button(props.page, "Start voice call").click();
    await button(props.page, "Mute microphone").waitFor();
  }
  // The options combine: "ringing-group" has Suki start a video call in the game night chat,
  // "ringing-video" one in her own.
  props.server.startCall(people.suki, group ? chats.gameNight : chats.suki, { video });
  await props.page.getByRole("alertdialog").waitFor();
}

/** Some of the group are in Wren's call, and it still rings for others. */
async function addPeople(props: Props) {
  const { page, server } = props;
  const { people, chats } = await readChat(props, "Thursday Lanterns", "Pinned chats");
  await button(page, "Start voice call").click();
  await button(page, "Mute microphone").waitFor();
  // There is a call to find only after Wren has started one, so this follows the wait for the mute
  // button.
  const call = server.callIn(chats.gameNight);
  await server.seatInCall(call, people.suki);
  // Milo and Juniper have turned the call down, which sets them apart from Suki, who is in it, and
  // from those it still rings for.
  server.declineCall(people.milo, call);
  server.declineCall(people.juniper, call);
  await button(page, "Add people to call").click();
}

export const scenes: Scenes = {
  "ringing-voice": (props) => ring(props),
  "ringing-video": (props) => ring(props, { video: true }),
  "ringing-group": (props) => ring(props, { video: true, group: true }),
  "ringing-busy": (props) => ring(props, { busy: true }),

  async "ringing-replies"(props) {
    await ring(props);
    await button(props.page, "Decline with a message").click();
    // The words are typed but not sent, so the call goes on ringing behind them.
    await props.page.getByLabel("Your own message").fill("Ten minutes, the kettle is on");
  },

  async "ringing-some"(props) {
    await readChat(props, "Thursday Lanterns", "Pinned chats");
    await button(props.page, "Choose who to ring").click();
    // Places count from 0, so this clears the third box.
    await props.page.getByRole("checkbox").nth(2).uncheck();
  },

  async "ringing-more"(props) {
    await addPeople(props);
    await props.page.getByRole("checkbox").nth(0).check();
  },

  async "ringing-into-direct"(props) {
    const { page, server } = props;
    const { people, chats } = await readChat(props, "Suki Marsh", "Pinned chats");
    await button(page, "Start voice call").click();
    await button(page, "Mute microphone").waitFor();
    // Suki joins first, so that people are added to a direct call with both sides in it.
    await server.seatInCall(server.callIn(chats.suki), people.suki);
    await button(page, "Add people to call").click();
    // Ticks the first and third person and leaves the second as it was.
    for (const place of [0, 2]) await page.getByRole("checkbox").nth(place).check();
  },
};
