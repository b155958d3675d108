// The way into a call, and back into it when its line drops.
import type { ApiError, ApiFailure, ApiResult } from "../../../bridge/records/ApiResult";
import type { Call, CallJoin, MediaJoin } from "../../../bridge/records/Call";
import { minimizeChat } from "../../chat/basics/dock";
import { isWritingAside } from "../../chat/basics/isWritingAside";
import { minimizeMiniChat } from "../../constellations/basics/lists/miniChats";
import { answerOf } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import { showToast } from "../../foundation/toast";
import { endAway } from "./away";
import { hangUp, leaveUnwanted, settleIn, teardown, untilLeft } from "./leaving";
import { loadRoom, preloadRoom } from "./loadRoom";
import type { CallChat, CurrentCall, Drop } from "./records";
import { errText, reportCall } from "./reports";
import { dismissRing, endRinging, ringAgain } from "./ringing";
import { phaseOf } from "./rules";
import {
  callIn,
  changeCurrent,
  forgetElsewhere,
  isStale,
  nextAttempt,
  noteChange,
  steps,
  useCalls,
} from "./store";
import { newestOf, ringNext, takeCall } from "./updates";

const NOT_CONNECTED = "Couldn't connect the call. Check your connection and try again.";

/** With these the server has not said no: the same may work a moment later. */
const PASSING: readonly ApiError[] = ["unreachable", "server_error", "too_many_requests"];

type Beginning = Pick<CurrentCall, "conversationId" | "chat" | "call" | "video" | "phase">;

/** One would lie over the controls of the call. */
function foldSmallChats(): void {
  if (isWritingAside()) return;
  minimizeChat();
  minimizeMiniChat();
}

/** Gives the number of the attempt. */
export function begin(current: Beginning): number {
  const attempt = nextAttempt();
  useCalls.setState({ current: { ...current, problem: null, partnerAway: false } });
  foldSmallChats();
  preloadRoom();
  return attempt;
}

async function connect(attempt: number, join: MediaJoin, camera?: boolean): Promise<void> {
  try {
    const { connectRoom } = await loadRoom();
    if (!isStale(attempt)) await connectRoom(join, onDropped, camera);
  } catch (failure) {
    if (isStale(attempt)) return;
    reportCall(`couldn't connect: ${errText(failure)}`);
    void hangUp();
    showToast(NOT_CONNECTED);
  }
}

/** The server has me in the call. It may have rung for me, or been on another device of mine. */
function comeInto(call: Call): void {
  const { current } = useCalls.getState();
  noteChange(call.id);
  const conversationId = current?.conversationId || call.conversationId;
  changeCurrent({ conversationId, call, phase: phaseOf(call) });
  settleIn(call.id);
  endRinging(call);
  forgetElsewhere(call.id);
}

/**
 * Goes where the server's answer leads, unless its person has gone on meanwhile. Without a word on the
 * camera, I come back after a drop. Gives back a refusal.
 */
async function takeAnswer(
  attempt: number,
  asking: Promise<ApiResult<CallJoin> | null>,
  camera?: boolean,
): Promise<ApiFailure | undefined> {
  const [result, news] = await steps().news.during(answerOf(asking));
  if (!result) return;
  if (isStale(attempt)) {
    if (result.ok) leaveUnwanted(result.data.call.id);
    return;
  }
  if (!result.ok) return result;
  const { call } = result.data;
  comeInto(call);
  takeCall(newestOf(call, news));
  // It may have rung over another that still does.
  ringNext();
  if (!isStale(attempt)) await connect(attempt, result.data, camera);
}

/** `ask` waits until the calls that I have left before are `left`. */
export async function enterWith(
  attempt: number,
  ask: () => Promise<ApiResult<CallJoin> | null>,
  camera: boolean,
  left: Promise<unknown> = untilLeft(),
): Promise<void> {
  await left;
  if (isStale(attempt)) return;
  const refusal = await takeAnswer(attempt, ask(), camera);
  if (!refusal) return;

  const { call, conversationId = "" } = useCalls.getState().current ?? {};
  teardown();
  if (call) ringAgain(call);
  if (refusal.error !== "unauthorized") showToast(refusal.message);
  // Whether the server has heard of it or not, the call is to me what it has last told.
  const told = callIn(conversationId);
  if (PASSING.includes(refusal.error) && told) takeCall(told);
}

export async function enter(
  call: Call,
  chat: CallChat,
  video: boolean,
  how: "answer" | "join",
): Promise<void> {
  const { conversationId, id } = call;
  dismissRing(call);
  forgetElsewhere(id);
  const attempt = begin({ conversationId, chat, call, video, phase: "connecting" });
  noteChange(id);
  // Whoever else rings is heard again, as a second call.
  ringNext();
  if (chat.kind !== "nebula") steps().screen.onOpenChat(conversationId);
  await enterWith(attempt, () => nimbro.calls[how](id), video);
}

/** The room has closed, and nobody here has closed it. */
async function onDropped({ how, reason }: Drop): Promise<void> {
  const { call, chat } = useCalls.getState().current ?? {};
  if (!call || !chat) return;
  if (how !== "lost") {
    teardown();
    if (how === "ended") return;
    useCalls.setState({ elsewhere: { call, chat } });
    return showToast("Your call moved to another device.");
  }

  const attempt = nextAttempt();
  endAway();
  changeCurrent({ phase: "reconnecting" });
  const refusal = await takeAnswer(attempt, nimbro.calls.join(call.id));
  if (!refusal) return;
  const { error } = refusal;
  const isOver = error === "conflict";
  if (!isOver) reportCall(`dropped (${reason}), couldn't get back in: ${error}`);
  teardown();
  if (error !== "unauthorized")
    showToast(isOver ? "The call ended." : "You lost your connection to the call.");
}
