import type { Call } from "../../../bridge/records/Call";
import type { Conversation } from "../../../bridge/records/Conversation";
import { useConversations } from "../../chat/basics/conversations";
import { createHearing } from "../../foundation/answers/lateAnswers";
import { reuse } from "../../foundation/answers/reuse";
import { perSession, sessionStore } from "../../foundation/answers/session";
import type { CallChat, CallState, CurrentCall } from "./records";
import { chatOf, withCall } from "./rules";

/** Pick what you show: `useCalls(({ current }) => current?.phase)`. */
export const useCalls = sessionStore<CallState>(() => ({
  current: null,
  incoming: null,
  elsewhere: null,
  active: new Map(),
  room: null,
  tick: 0,
  ptt: null,
  switching: {},
  sharing: false,
  soundBlocked: false,
}));

/** The active call of a chat. */
export const callIn = (conversationId: string) => useCalls.getState().active.get(conversationId);

export const countTick = () => useCalls.setState(({ tick }) => ({ tick: tick + 1 }));

export const changeCurrent = (changes: Partial<CurrentCall>) =>
  useCalls.setState(({ current }) => ({
    current: current && reuse(current, { ...current, ...changes }),
  }));

export const fileCall = (call: Call) =>
  useCalls.setState(({ active }) => ({ active: withCall(active, call) }));

export const forgetElsewhere = (callId: string) =>
  useCalls.setState(({ elsewhere }) => ({
    elsewhere: elsewhere?.call.id === callId ? null : elsewhere,
  }));

/** Both do nothing without a call. */
export const showProblem = (problem: string) => changeCurrent({ problem });
export const clearProblem = () => changeCurrent({ problem: null });

export function chatFor(conversationId: string): CallChat | undefined {
  const conversation = useConversations.getState().byId.get(conversationId);
  return conversation && chatOf(conversation);
}

/** What calls ask of the main screen. */
export interface CallScreen {
  onOpenChat: (conversationId: string) => void;
  /** The current call goes on in another chat, whose summary the server may have sent along. */
  onCallMoved: (from: string, toId: string, summary: Conversation | null) => void;
}

/** Of the last attempt to get into a call, or out of it. No two have the same, whoever is signed in. */
let lastAttempt = 0;
export const nextAttempt = () => ++lastAttempt;

/** Whoever has waited for something goes on only while nothing else was begun since. */
export const isStale = (attempt: number) => attempt !== lastAttempt;

/** What the steps of a call remember beside what shows. */
export const steps = perSession(() => ({
  /** The requests for a new call that are on their way, be it that nobody waits for them any more. */
  starting: new Set<{ chatId: string }>(),
  /** The calls that changed, or that I changed, while an answer was on its way. */
  news: createHearing<{ id: string; call?: Call }>(),
  screen: { onOpenChat: () => {}, onCallMoved: () => {} } as CallScreen,
}));

/** An answer from before this says nothing about the call. */
export const noteChange = (id: string, call?: Call) => steps().news.note({ id, call });
