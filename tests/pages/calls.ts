// The state of calls as the main screen starts it, without the rest of that.
import type { Call, CallMember } from "../../bridge/records/Call";
import type { Conversation } from "../../bridge/records/Conversation";
import { startCalls } from "../../pages/calls/basics/life";
import type { CallScreen } from "../../pages/calls/basics/store";
import { useConversations } from "../../pages/chat/basics/conversations";
import { startSession } from "../../pages/foundation/answers/session";
import { aCall, aFriend, aUser } from "../records";
import { ok } from "./mainScreen";
import { aSession } from "./signIn";

interface Given extends Partial<CallScreen> {
  chats: Conversation[];
  onSessionExpired?: () => void;
}

/** Gives back what ends it, and the session too. */
export function openCalls({ chats, onSessionExpired = () => {}, ...screen }: Given): () => void {
  const ends = [
    startSession({ ...aSession(), onSessionExpired }),
    startCalls({ onOpenChat: () => {}, onCallMoved: () => {}, ...screen }),
  ];
  useConversations.setState({ byId: new Map(chats.map((chat) => [chat.id, chat])) });
  return () => {
    for (const end of ends.splice(0).toReversed()) end();
  };
}

export const member = (
  userId: string,
  state: CallMember["state"],
  ringingUntil: string | null = null,
): CallMember => ({ userId, state, ringingUntil: state === "ringing" ? ringingUntil : null });

/** `aUser()` and `aFriend()` in a call. */
export const between = (
  mine: CallMember["state"],
  theirs: CallMember["state"],
  until = "2025-03-03T15:00:30.000Z",
): Pick<Call, "members"> => ({
  members: [member(aUser().id, mine, until), member(aFriend().id, theirs, until)],
});

/** The two have got through. */
export const ONGOING = aCall({ status: "ongoing", ...between("joined", "joined") });

/** The server's answer to somebody who gets into a call. */
export const inCall = (call: Call) => ok({ call, url: "ws://localhost:7880", token: "token" });

/** What a participant shows: the pictures never come. */
export function showing(...sources: ("camera" | "screen_share")[]) {
  const videoTrack = {
    attach() {},
    detach() {},
    on() {},
    off() {},
    mediaStreamTrack: { label: "", getSettings: () => ({}) },
  };
  const published = sources.map((source) => ({ source, videoTrack }));
  return { getTrackPublications: () => published };
}
