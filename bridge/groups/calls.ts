import { ask } from "../operation";
import type { Call, CallJoin } from "../records/Call";
import type { Conversation } from "../records/Conversation";
import { screens } from "./screens";

/** Calls and screen sharing. */
export const calls = {
  /** Without `ring`, everybody in the chat is rung. */
  start: ask<[conversationId: string, video: boolean, ring?: string[]], CallJoin>(),
  active: ask<[], Call[]>(),
  answer: ask<[callId: string], CallJoin>(),
  join: ask<[callId: string], CallJoin>(),
  ring: ask<[callId: string, userIds: string[]], null>(),
  /** Answers the chat that the call is in afterwards: a direct call moves to a new group. */
  add: ask<
    [callId: string, userIds: string[]],
    { call: Call | null; conversation: Conversation | null }
  >(),
  /** Keeps a call open in which one is left alone. */
  stay: ask<[callId: string], null>(),
  decline: ask<[callId: string], null>(),
  leave: ask<[callId: string], null>(),

  ...screens,
};
