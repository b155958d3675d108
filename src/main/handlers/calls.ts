/*
 * Sends the requests for starting, joining and leaving calls, and adds the screen handlers to the
 * same group. Operations on an existing call share `post`, which checks the call's id, while each
 * handler checks its other arguments. Answers that let someone into a room pass through
 * `checkedJoin`.
 */
import { readAs } from "../../../bridge/answers";
import { isBoolean, isPeople, isUserId } from "../../../bridge/checks";
import type { calls } from "../../../bridge/groups/calls";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { activeCalls, call, callJoin } from "../../../bridge/records/Call";
import { conversation } from "../../../bridge/records/Conversation";
import { evenEmpty, orNull, shape } from "../../../bridge/shape";
import { done, field } from "../server/answers";
import { checkedJoin } from "../server/checkedJoin";
import { request } from "../server/request";
import type { HostSide } from "./frame";
import { screensHandlers } from "./screens";

/**
 * A bad id gives REFUSED as a promise, so callers can wrap the result just like a server answer.
 */
const post = async (callId: unknown, verb: string, body?: object) =>
  isUserId(callId) ? request("POST", `/calls/${callId}/${verb}`, body) : REFUSED;

const callAndChat = evenEmpty(shape({ call: orNull(call), conversation: orNull(conversation) }));

export const callsHandlers: HostSide<typeof calls> = {
  // An undefined `ring` passes and vanishes from the JSON body; null or an empty list is refused.
  start: (conversationId, video, ring) =>
    isUserId(conversationId) && isBoolean(video) && (ring === undefined || isPeople(ring))
      ? checkedJoin(callJoin, request("POST", "/calls", { conversationId, video, ring }))
      : REFUSED,
  active: () => field("calls", activeCalls, request("GET", "/calls/active")),
  answer: (callId) => checkedJoin(callJoin, post(callId, "answer")),
  join: (callId) => checkedJoin(callJoin, post(callId, "join")),
  ring: (callId, userIds) =>
    isPeople(userIds) ? done(post(callId, "ring", { userIds })) : REFUSED,
  add: (callId, userIds) =>
    isPeople(userIds) ? readAs(callAndChat, post(callId, "add", { userIds })) : REFUSED,
  stay: (callId) => done(post(callId, "stay")),
  decline: (callId) => done(post(callId, "decline")),
  leave: (callId) => done(post(callId, "leave")),

  ...screensHandlers,
};
