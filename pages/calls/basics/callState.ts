// What can be done with calls. `CallState` shows what comes of it.
import { requestAs } from "../../../bridge/answers";
import { isMediaJoin, NO_MEDIA_ROOM } from "../../../bridge/mediaJoin";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import { type CallJoin, call } from "../../../bridge/records/Call";
import type { Conversation } from "../../../bridge/records/Conversation";
import { or, shape, wholeText } from "../../../bridge/shape";
import { nimbro } from "../../foundation/bridge";
import { answerOf } from "../../foundation/session";
import { showToast } from "../../foundation/toast";
import { begin, enter, enterWith, loadRoom } from "./entering";
import { hangUp, leaveUnwanted } from "./leaving";
import type { CallChat } from "./records";
import { dismissRing, ringAgain } from "./ringing";
import { startRing } from "./rings";
import { chatOf } from "./rules";
import { callIn, fileCall, steps, useCalls } from "./store";
import { moveCurrent, takeCall } from "./updates";

/** Calls a chat, or joins the call that runs in a group. `ring` names whom of a group to ring. */
export async function start(
  conversation: Conversation,
  video: boolean,
  ring?: string[],
): Promise<void> {
  if (useCalls.getState().current) return showToast("You're already in a call. Hang up first.");
  const { id, kind } = conversation;
  const chat = chatOf(conversation);
  const running = callIn(id);
  const isGroup = kind === "group";
  if (running && isGroup) {
    await enter(running, chat, video, "join");
    return;
  }
  const attempt = begin({ conversationId: id, chat, call: null, video, phase: "starting" });
  startRing("outgoing");
  const rung = isGroup && ring?.length ? ring : undefined;
  await enterWith(attempt, nimbro.calls.start(id, video, rung), video);
}

export async function answer(video: boolean): Promise<void> {
  const { incoming } = useCalls.getState();
  if (!incoming) return;
  const { call, chat } = incoming;
  dismissRing(call);
  const refusal = await enter(call, chat, video, "answer", hangUp());
  if (!refusal) return;
  ringAgain(call);
  // The server knows nothing of the answer, and the caller still waits.
  const now = callIn(call.conversationId);
  if (refusal.error === "unreachable" && now?.id === call.id) takeCall(now, incoming.caller);
}

/** With a message, that goes to the chat first. */
export async function decline(message?: string): Promise<void> {
  const { incoming } = useCalls.getState();
  if (!incoming) return;
  const { call } = incoming;
  dismissRing(call);
  if (message) await nimbro.conversations.send(call.conversationId, message);
  await answerOf(nimbro.calls.decline(call.id));
}

/** Takes the call over from the other device. */
export function moveHere(): void {
  const { elsewhere, current } = useCalls.getState();
  if (!elsewhere || current) return;
  useCalls.setState({ elsewhere: null });
  void enter(elsewhere.call, elsewhere.chat, false, "join");
}

/** An answer that nobody has checked: the host passes on what constellations say as it is. */
const voiceJoin = shape<CallJoin>({ call, url: or(wholeText, ""), token: or(wholeText, "") });

async function checkedVoice(asking: Promise<ApiResult<CallJoin>>): Promise<ApiResult<CallJoin>> {
  const result = await asking;
  if (!result.ok || isMediaJoin(result.data)) return result;
  leaveUnwanted(result.data.call.id);
  return NO_MEDIA_ROOM;
}

/** Enters a voice nebula. `chat` names it. */
export async function joinVoice(chat: CallChat): Promise<void> {
  if (!chat.nebula) return;
  const { constellationId, nebulaId } = chat.nebula;
  void hangUp();
  const attempt = begin({
    conversationId: "",
    chat,
    call: null,
    video: false,
    phase: "connecting",
  });
  const path = `/constellations/${constellationId}/nebulas/${nebulaId}/voice`;
  const asking = requestAs(voiceJoin, nimbro.constellations.request, "POST", path);
  await enterWith(attempt, checkedVoice(asking), false);
}

const currentCallId = () => useCalls.getState().current?.call?.id;

export async function ring(userIds: string[]): Promise<void> {
  const callId = currentCallId();
  if (callId && userIds.length > 0) await answerOf(nimbro.calls.ring(callId, userIds), showToast);
}

/** Answers what went wrong, if anything did. */
export async function addPeople(userIds: string[]): Promise<string | null> {
  const callId = currentCallId();
  if (!callId || userIds.length === 0) return null;
  const [result, news] = await steps().news.during(answerOf(nimbro.calls.add(callId, userIds)));
  if (!result) return null;
  if (!result.ok) return result.message;
  const { call, conversation } = result.data;
  if (!call) return null;
  const told = news.findLast(({ id }) => id === call.id)?.call;
  fileCall(call);
  moveCurrent(call, conversation);
  takeCall(told ?? call);
  return null;
}

/** Keeps a call going that the server would end, since nobody else is in it. */
export async function stay(): Promise<void> {
  const callId = currentCallId();
  if (callId) await answerOf(nimbro.calls.stay(callId));
}

/** The current call has a room only once its code is here. */
function inRoom(act: (code: Awaited<ReturnType<typeof loadRoom>>) => void): void {
  if (useCalls.getState().room) void loadRoom().then(act);
}
export const toggleMic = () => inRoom((code) => code.toggle("microphone"));
export const toggleCamera = () => inRoom((code) => code.toggle("camera"));
export const turnOnSound = () => inRoom((code) => code.turnOnSound());
