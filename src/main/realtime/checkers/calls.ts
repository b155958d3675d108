import { isBoolean, isOneOf, isUserId } from "../../../../bridge/checks";
import {
  CALL_MEMBER_STATES,
  CALL_STATUSES,
  type Call,
  type CallMember,
} from "../../../../bridge/records/Call";
import { cleanUser } from "../../server/cleanUser";
import type { Checkers } from "./checker";
import { fieldsOf, isoOrNull, isString, listOf, textOrNull } from "./fields";

const MOST_MEMBERS = 50;

function cleanMember(value: unknown): CallMember | null {
  const { userId, state, ringingUntil } = fieldsOf(value);
  if (!isUserId(userId) || !isOneOf(state, CALL_MEMBER_STATES)) return null;
  return { userId, state, ringingUntil: isoOrNull(ringingUntil) };
}

function cleanCall(value: unknown): Call | null {
  const { id, conversationId, callerId, video, status, createdAt, ...call } = fieldsOf(value);
  if (!isUserId(id) || !isUserId(conversationId) || !isUserId(callerId)) return null;
  if (!isBoolean(video) || !isOneOf(status, CALL_STATUSES) || !isString(createdAt)) return null;
  return {
    id,
    conversationId,
    callerId,
    video,
    status,
    createdAt,
    answeredAt: isoOrNull(call.answeredAt),
    endedAt: isoOrNull(call.endedAt),
    members: listOf(call.members)
      .slice(0, MOST_MEMBERS)
      .flatMap((member) => cleanMember(member) ?? []),
    soloEndsAt: isoOrNull(call.soloEndsAt),
    endReason: textOrNull(call.endReason),
  };
}

export const callCheckers: Checkers = {
  "call:updated"(payload) {
    const call = cleanCall(payload.call);
    return call && { type: "call:updated", call, caller: cleanUser(payload.caller) };
  },
};
