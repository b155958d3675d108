import { ask } from "../operation";
import { type Call, type CallJoin, call, callJoin } from "../records/Call";
import { type Conversation, conversation } from "../records/Conversation";
import { ifList, listOf, nothing, shape } from "../shape";
import { screens } from "./screens";

/** Calls and screen sharing. */
export const calls = {
  /** Without `ring`, everybody in the chat is rung. */
  start: ask<[conversationId: string, video: boolean, ring?: string[]], CallJoin>(callJoin),
  active: ask<[], Call[]>(ifList(listOf(call))),
  answer: ask<[callId: string], CallJoin>(callJoin),
  join: ask<[callId: string], CallJoin>(callJoin),
  ring: ask<[callId: string, userIds: string[]], null>(nothing),
  /** Answers the chat that the call is in afterwards: a direct call moves to a new group. */
  add: ask<[callId: string, userIds: string[]], { call: Call; conversation: Conversation }>(
    shape({ call, conversation }),
  ),
  /** Keeps a call open in which one is left alone. */
  stay: ask<[callId: string], null>(nothing),
  decline: ask<[callId: string], null>(nothing),
  leave: ask<[callId: string], null>(nothing),

  ...screens,
};
