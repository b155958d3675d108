import { liveAmongFriends } from "../../dev/server/demoWorld/life";
import { openChat } from "../app/support/conversation";
import { button, signIn } from "../app/support/steps";
import type { Props } from "./scene";

/** Calls Juniper, who has not picked up yet. */
export async function callJuniper({ page, server, me }: Props, kind: "voice" | "video" = "voice") {
  const { people, chats } = liveAmongFriends(server, me);
  server.callSpans.ringMs = 600_000;
  await signIn(page, me);
  await openChat(page, people.juniper.displayName);
  await button(page, `Start ${kind} call`).click();
  // Only then does the server know of it.
  await button(page, "Mute microphone").waitFor();
  return { people, call: server.callIn(chats.juniper) };
}

/** In a voice call with Juniper, who has no window. */
export async function talkToJuniper(props: Props) {
  const { people, call } = await callJuniper(props);
  await props.server.seatInCall(call, people.juniper);
  return { people, call };
}

/** Joins some of a group, who have no windows. */
export async function joinWalkers(
  { page, server, me }: Props,
  way: "Join" | "Join with video",
  ...names: ("suki" | "kofi" | "bram" | "yuki")[]
) {
  const { people, chats } = liveAmongFriends(server, me);
  const others = names.map((name) => people[name]);
  const call = server.startCall(people.suki, chats.walkers, { ring: others });
  await server.seatInCall(call, ...others);
  await signIn(page, me);
  await openChat(page, "Slow Walkers");
  await button(page, way).click();
  await button(page, "Mute microphone").waitFor();
  return { people, chats, call };
}
