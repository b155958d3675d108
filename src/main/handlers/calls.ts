import { isBoolean, isPeople, isUserId } from "../../../bridge/checks";
import type { calls } from "../../../bridge/groups/calls";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { field } from "../server/answers";
import { checkedJoin } from "../server/checkedJoin";
import { request } from "../server/request";
import type { HostSide } from "./frame";
import { screensHandlers } from "./screens";

const post = async (callId: unknown, verb: string, body?: object) =>
  isUserId(callId) ? request("POST", `/calls/${callId}/${verb}`, body) : REFUSED;

export const callsHandlers: HostSide<typeof calls> = {
  start: (conversationId, video, ring) =>
    isUserId(conversationId) && isBoolean(video) && (ring === undefined || isPeople(ring))
      ? checkedJoin(request("POST", "/calls", { conversationId, video, ring }))
      : REFUSED,
  active: () => field("calls", request("GET", "/calls/active")),
  answer: (callId) => checkedJoin(post(callId, "answer")),
  join: (callId) => checkedJoin(post(callId, "join")),
  ring: (callId, userIds) => (isPeople(userIds) ? post(callId, "ring", { userIds }) : REFUSED),
  add: (callId, userIds) => (isPeople(userIds) ? post(callId, "add", { userIds }) : REFUSED),
  stay: (callId) => post(callId, "stay"),
  decline: (callId) => post(callId, "decline"),
  leave: (callId) => post(callId, "leave"),

  ...screensHandlers,
};
