// The words of the media client's protocol that the server says.
import {
  JoinResponse,
  LeaveRequest,
  LeaveRequest_Action,
  ParticipantInfo,
  ParticipantInfo_State,
  SignalResponse,
} from "@livekit/protocol";
import type { Member } from "./Member";

/**
 * The message field as the constructor of SignalResponse accepts it, so each case is checked
 * against its own value, and a plain object will do where a message class is not built.
 */
export type Signal = NonNullable<ConstructorParameters<typeof SignalResponse>[0]>["message"];

export const encode = (message: Signal) => new SignalResponse({ message }).toBinary();

export const leaveWith = (leave: ConstructorParameters<typeof LeaveRequest>[0]): Signal => ({
  case: "leave",
  value: new LeaveRequest(leave),
});

/** The client is to come back as if it were new. */
export const COME_ANEW = leaveWith({ action: LeaveRequest_Action.RECONNECT, canReconnect: true });

/**
 * Describes a member as they are at the moment of the call. A publication whose isOn is false is
 * left out of the tracks, so turning one on or off reaches clients as a changed track list once
 * news is sent.
 */
const infoOf = (member: Member, state = ParticipantInfo_State.ACTIVE) =>
  new ParticipantInfo({
    sid: member.sid,
    identity: member.identity,
    name: member.name,
    state,
    tracks: [...member.published.values()].filter(({ isOn }) => isOn).map(({ info }) => info),
    permission: {
      canPublish: !member.onlyListens,
      canSubscribe: true,
      canPublishData: !member.onlyListens,
      hidden: member.hidden,
    },
    joinedAt: member.joinedAt,
  });

export const newsOf = (member: Member): Signal => ({
  case: "update",
  value: { participants: [infoOf(member)] },
});

/**
 * Differs from newsOf only in the state, which is what makes clients drop the participant instead
 * of refreshing them.
 */
export const goneNewsOf = (member: Member): Signal => ({
  case: "update",
  value: { participants: [infoOf(member, ParticipantInfo_State.DISCONNECTED)] },
});

/**
 * Hidden members are left out of the others, yet a hidden newcomer is still told about themselves.
 * Ping times are in seconds.
 */
export const welcome = (room: string, member: Member, others: Iterable<Member>): Signal => ({
  case: "join",
  value: new JoinResponse({
    room: { sid: `RM_${room}`, name: room },
    participant: infoOf(member),
    otherParticipants: [...others].filter(({ hidden }) => !hidden).map((other) => infoOf(other)),
    serverVersion: "1.9.0",
    serverInfo: { version: "1.9.0", protocol: 15 },
    enabledPublishCodecs: [{ mime: "audio/opus" }, { mime: "video/VP8" }],
    subscriberPrimary: true,
    pingInterval: 5,
    pingTimeout: 15,
  }),
});
