// What the server tells of calls.
import type { Call } from "../../../bridge/records/Call";
import type { Conversation } from "../../../bridge/records/Conversation";
import type { User } from "../../../bridge/records/User";
import { answerOf, isMe, perSession, session } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import { showToast } from "../../foundation/toast";
import { firstName } from "../../people/basics/names";
import { endAway } from "./away";
import { hasJustLeft, teardown } from "./leaving";
import type { CallChat, CurrentCall } from "./records";
import { clearIncoming, endRinging, isDismissed, ringFor } from "./ringing";
import { playUnanswered, stopRing } from "./ringSounds";
import { chatOf, isActive, isLeftOut, memberState, phaseOf, withCall } from "./rules";
import {
  changeCurrent,
  chatFor,
  fileCall,
  forgetElsewhere,
  noteChange,
  steps,
  useCalls,
} from "./store";

const ALONE = "The call ended because nobody else was in it for 7 minutes.";

const memory = perSession(() => ({
  /** Rings for me in a chat that the list does not hold yet. */
  waiting: null as { call: Call; caller: User | null } | null,
  questions: 0,
  /** Of the newest question that was answered. */
  answered: 0,
}));

/** Of one that simply ended there is nothing to say. */
function tellOfEnd(call: Call, { kind, people: [partner] }: CallChat): void {
  if (call.endReason === "alone") {
    showToast(ALONE);
  } else if (isMe(call.callerId) && call.status !== "ended") {
    playUnanswered();
    const name = kind === "dm" && partner && firstName(partner);
    showToast(name ? `${name} didn't pick up.` : "Nobody picked up.");
  }
}

/** A direct call that gains people goes on in a group of its own. */
export function moveCurrent(call: Call, summary: Conversation | null = null): void {
  const { current } = useCalls.getState();
  if (current?.call?.id !== call.id || current.conversationId === call.conversationId) return;
  const { people } = current.chat;
  const chat = summary
    ? chatOf(summary)
    : (chatFor(call.conversationId) ?? {
        kind: "group",
        title: people.map(firstName).join(", "),
        people,
      });
  changeCurrent({ conversationId: call.conversationId, chat, call });
  endAway();
  steps().screen.onCallMoved(current.conversationId, call.conversationId, summary);
}

function updateCurrent({ chat, phase }: CurrentCall, call: Call): void {
  const me = session()?.user.id ?? "";
  if (!isActive(call)) {
    teardown();
    tellOfEnd(call, chat);
    return;
  }
  if (isLeftOut(call, me)) {
    teardown();
    showToast(
      chat.kind === "nebula"
        ? `You're no longer in ${chat.title}.`
        : "You're no longer in this group, so you've left its call.",
    );
    return;
  }
  if (call.status === "ongoing") stopRing("outgoing");
  moveCurrent(call);
  const isOnTheWay = phase === "connecting" && memberState(call, me) !== "joined";
  const stays = isOnTheWay || phase === "reconnecting";
  changeCurrent({ call, phase: stays ? phase : phaseOf(call) });
}

/** Of two calls that ring, the newer is heard. When that is over, it is the other's turn. */
export function ringNext(): void {
  const { active } = useCalls.getState();
  const me = session()?.user.id ?? "";
  // The newest first, so that no other is heard for a moment.
  const calls = [...active.values()].sort((one, other) =>
    one.createdAt < other.createdAt ? 1 : -1,
  );
  for (const call of calls)
    if (memberState(call, me) === "ringing" && !isDismissed(call)) takeCall(call);
}

/** What a call is to me while I am not in it here. */
function updateOther(call: Call, caller: User | null): void {
  const chat = chatFor(call.conversationId);
  const state = isActive(call) ? memberState(call, session()?.user.id ?? "") : "out";
  const rings = state === "ringing" && !isDismissed(call);

  if (rings && !chat) memory().waiting = { call, caller };
  if (rings && chat) ringFor(call, chat, caller);
  else if (endRinging(call) && !rings && !useCalls.getState().incoming) ringNext();

  // The one that I am just starting: the answer to that brings it.
  const isStarting = [...steps().starting].some(({ chatId }) => chatId === call.conversationId);
  if (state === "joined" && chat && !isStarting && !hasJustLeft(call.id)) {
    useCalls.setState({ elsewhere: { call, chat } });
  } else {
    forgetElsewhere(call.id);
  }
}

export function takeCall(call: Call, caller: User | null = null): void {
  fileCall(call);
  const { current } = useCalls.getState();
  if (current?.call?.id === call.id) updateCurrent(current, call);
  else updateOther(call, caller);
}

/**
 * The newest record of a call that an answer has put me into: the answer's own, or one that was told while
 * it was on its way. What was told without me in it, though I still belong there, is from before.
 */
export function newestOf(call: Call, news: readonly { call?: Call }[]): Call {
  const me = session()?.user.id ?? "";
  const isNewer = (told: Call) =>
    told.conversationId === call.conversationId
      ? !isActive(told) || isLeftOut(told, me) || memberState(told, me) === "joined"
      : // A call moves from a direct chat to a group, and never back.
        chatFor(told.conversationId)?.kind !== "dm";
  const told = news.flatMap((each) => (each.call?.id === call.id ? each.call : []));
  return told.findLast(isNewer) ?? call;
}

/** For an event. */
export function onCallUpdate(call: Call, caller: User | null): void {
  noteChange(call.id, call);
  takeCall(call, caller);
}

/** Asks which calls are active. Of those that changed meanwhile, the answer says nothing. */
export async function syncActive(): Promise<void> {
  const question = ++memory().questions;
  const asking = answerOf(nimbro.calls.active());
  const [result, news] = await steps().news.during(asking);
  if (!result?.ok || question < memory().answered) return;
  memory().answered = question;

  const changed = new Set(news.map(({ id }) => id));
  const listed = result.data.filter(({ id }) => !changed.has(id));
  const isOver = (call: Call | null | undefined) =>
    call && !changed.has(call.id) && !listed.some(({ id }) => id === call.id);

  const { active, incoming, elsewhere, current } = useCalls.getState();
  const kept = [...active.values()].filter(({ id }) => changed.has(id));
  const calls = [...listed, ...kept].reduce<ReadonlyMap<string, Call>>(withCall, new Map());
  useCalls.setState({ active: calls });

  if (isOver(incoming?.call)) clearIncoming();
  if (isOver(elsewhere?.call)) useCalls.setState({ elsewhere: null });
  if (isOver(current?.call)) teardown();
  for (const call of listed) takeCall(call);
}

/** The chats have changed: what the current one is called, and who is in it. */
export function onChatsChange(): void {
  const { current, active } = useCalls.getState();
  const chat = current && chatFor(current.conversationId);
  if (chat) changeCurrent({ chat });

  const { waiting } = memory();
  if (!waiting || !chatFor(waiting.call.conversationId)) return;
  memory().waiting = null;
  const call = active.get(waiting.call.conversationId);
  if (call?.id === waiting.call.id) takeCall(call, waiting.caller);
}
