/*
 * Words the title for each stage of a call. The phase of my connection is checked before the
 * call's status, so a lost connection shows even in an ongoing call.
 */
import { firstName } from "../../../people/basics/names";
import type { CurrentCall } from "../../basics/records";
import { joinedOfAll } from "../../basics/rules";

interface CallTitle {
  text: string;
  /** How many are in it, in a group. */
  joined?: string;
  /** From when its time runs. */
  since?: string | null;
}

export function titleOf({ phase, chat, call, video }: CurrentCall): CallTitle {
  const isGroup = chat.kind === "group";
  const partner = chat.kind === "dm" ? chat.people[0] : undefined;
  if (phase === "reconnecting") return { text: "Reconnecting…" };
  if (phase === "connecting") return { text: isGroup ? "Joining…" : "Connecting…" };
  // A call that isn't there yet counts as ringing too.
  if (call?.status !== "ongoing") {
    // A direct chat uses the first name here, and the full display name once the call is ongoing.
    const name = partner ? firstName(partner) : chat.title;
    return { text: `${video ? "Video calling" : "Calling"} ${name}…` };
  }
  return {
    text: partner?.displayName ?? chat.title,
    ...(isGroup && { joined: `${joinedOfAll(call)} joined` }),
    since: call.answeredAt,
  };
}
