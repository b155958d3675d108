// The small rules on a call that all its screens share.
import type { Participant } from "livekit-client";
import { CALL_MEMBERS_MAX, type Call, type CallMember } from "../../../bridge/records/Call";
import type { Conversation } from "../../../bridge/records/Conversation";
import { chatTitle } from "../../chat/basics/titles";
import { isMe } from "../../foundation/answers/session";
import type { CallChat, CallState, CurrentCall } from "./records";

export function memberState(call: Call, userId: string, now = Date.now()): CallMember["state"] {
  const member = call.members.find((each) => each.userId === userId);
  if (!member) return "out";
  if (member.state !== "ringing") return member.state;
  return Date.parse(member.ringingUntil ?? "") > now ? "ringing" : "out";
}

/** The record names no more than so many: with a full list, absence proves nothing. */
export const isLeftOut = ({ members }: Call, userId: string) =>
  members.length < CALL_MEMBERS_MAX && !members.some((each) => each.userId === userId);

export const joinedCount = ({ members }: Call) =>
  members.filter(({ state }) => state === "joined").length;

/** "2 of 5". */
export const joinedOfAll = (call: Call) => `${joinedCount(call)} of ${call.members.length}`;

export const isActive = ({ status }: Call) => status === "ringing" || status === "ongoing";

/** What a call is to somebody in it whose line stands. */
export const phaseOf = ({ status }: Call) => (status === "ongoing" ? "connected" : "ringing");

/** Files a call under its chat, and only there: it may have moved, or be over. */
export function withCall(active: ReadonlyMap<string, Call>, call: Call): ReadonlyMap<string, Call> {
  const next = new Map([...active].filter(([, { id }]) => id !== call.id));
  return isActive(call) ? next.set(call.conversationId, call) : next;
}

export const chatOf = (conversation: Conversation): CallChat => ({
  kind: conversation.kind,
  title: chatTitle(conversation),
  people: conversation.members,
});

export const isCallOf = (chatId: string | null, current: CurrentCall | null): boolean =>
  chatId !== null && [current?.conversationId, current?.chat.chatId].includes(chatId);

/** Whether sound and pictures can go out. */
export const isRoomOpen = ({ room }: CallState) => room?.state === "connected";

export const isMicOn = ({ switching, room }: CallState) =>
  switching.microphone ?? room?.localParticipant.isMicrophoneEnabled ?? false;

export const isCameraOn = ({ switching, room }: CallState) =>
  switching.camera ?? room?.localParticipant.isCameraEnabled ?? false;

export const participantOf = ({ room }: CallState, id: string): Participant | undefined =>
  isMe(id) ? room?.localParticipant : room?.remoteParticipants.get(id);

export const isSpeaking = (calls: CallState, id: string) =>
  participantOf(calls, id)?.isSpeaking ?? false;

/** Who is not in the room has no microphone to mute. */
export function isMuted(calls: CallState, id: string): boolean {
  if (isMe(id)) return isRoomOpen(calls) && !isMicOn(calls);
  return participantOf(calls, id)?.isMicrophoneEnabled === false;
}

/** Whether the current call has got through, be it that its line is just down. */
export const isInCall = (current: CurrentCall | null) =>
  current?.phase === "connected" || current?.phase === "reconnecting";
