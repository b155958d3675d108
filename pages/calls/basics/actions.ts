// What can be done with calls; `useCalls` shows what comes of it.
//
// `entering` asks the server for the way into a call and hands it to `room`, which has the sound and the
// pictures. From then on `updates` takes in what the server tells of the call, until that is over or
// `leaving` ends it here. `ringing` is about the call that rings for me.
import { requestAs } from "../../../bridge/answers";
import { isMediaJoin, NO_MEDIA_ROOM } from "../../../bridge/mediaJoin";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import { type CallJoin, call } from "../../../bridge/records/Call";
import type { Conversation } from "../../../bridge/records/Conversation";
import { or, shape, wholeText } from "../../../bridge/shape";
import { keepUnsent, whileSignedIn } from "../../chat/basics/unsentTexts";
import { isHushed } from "../../constellations/basics/hushed";
import { answerOf, inSession } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import { showToast } from "../../foundation/toast";
import { begin, enter, enterWith } from "./entering";
import { hangUp, leaveUnwanted, untilLeft } from "./leaving";
import { loadRoom } from "./loadRoom";
import type { CallChat, ScreenChoice } from "./records";
import { dismissRing } from "./ringing";
import { startRing } from "./ringSounds";
import { chatOf } from "./rules";
import { callIn, steps, useCalls } from "./store";
import { moveCurrent, newestOf, ringNext, takeCall } from "./updates";

async function askForCall(chatId: string, video: boolean, ring?: string[]) {
  const { starting } = steps();
  const request = { chatId };
  starting.add(request);
  const answer = await nimbro.calls.start(chatId, video, ring);
  starting.delete(request);
  return answer;
}

const IN_CALL = "You're already in a call. Hang up first.";

/** Ahead of a way that ends with a call: whether it leads there. It does to a call that I am in already. */
export function leadsToCall(chatId: string | undefined): boolean {
  const { current } = useCalls.getState();
  const isFree = current === null || current.conversationId === chatId;
  if (!isFree) showToast(IN_CALL);
  return isFree;
}

/** Calls a chat, or joins the call that runs in a group. `ring` names whom of a group to ring. */
export async function start(
  conversation: Conversation,
  video: boolean,
  ring?: string[],
): Promise<void> {
  if (useCalls.getState().current) return showToast(IN_CALL);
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
  await enterWith(attempt, () => askForCall(id, video, rung), video);
}

export async function answer(video: boolean): Promise<void> {
  const { incoming } = useCalls.getState();
  if (!incoming) return;
  void hangUp();
  await enter(incoming.call, incoming.chat, video, "answer");
}

/** With a message, that goes to the chat first. */
export async function decline(message?: string): Promise<void> {
  const { incoming } = useCalls.getState();
  if (!incoming) return;
  const { id, conversationId } = incoming.call;
  dismissRing(incoming.call);
  ringNext();
  if (message) {
    const sending = nimbro.conversations.send(conversationId, message);
    const told = answerOf(sending, showToast);
    if ((await whileSignedIn(sending))?.ok === false) keepUnsent(conversationId, message);
    if (!(await told)) return;
  }
  await answerOf(nimbro.calls.decline(id));
}

/** Takes the call over from the other device. */
export function moveHere(): void {
  const { elsewhere, current } = useCalls.getState();
  if (!elsewhere || current) return;
  void enter(elsewhere.call, elsewhere.chat, false, "join");
}

/** An answer that nobody has checked: the host passes on what constellations say as it is. */
const voiceJoin = shape<CallJoin>({ call, url: or(wholeText, ""), token: or(wholeText, "") });

async function askForVoice(path: string): Promise<ApiResult<CallJoin> | null> {
  const asking = requestAs(voiceJoin, nimbro.constellations.request, "POST", path);
  const result = await inSession(asking);
  if (!result?.ok || isMediaJoin(result.data)) return result;
  leaveUnwanted(result.data.call.id);
  return NO_MEDIA_ROOM;
}

/** Enters a voice nebula. `chat` names it. */
export async function joinVoice(chat: CallChat): Promise<void> {
  const { current } = useCalls.getState();
  if (!chat.nebula || current?.chat.nebula?.nebulaId === chat.nebula.nebulaId) return;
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
  await enterWith(attempt, () => askForVoice(path), false, untilLeft(current?.call?.id));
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
  if (call && currentCallId() === callId) {
    const newest = newestOf(call, news);
    moveCurrent(newest, conversation);
    takeCall(newest);
  }
  return null;
}

/** Keeps a call going that the server would end, since nobody else is in it. */
export async function stay(): Promise<void> {
  const callId = currentCallId();
  if (callId) await answerOf(nimbro.calls.stay(callId));
}

type RoomCode = Awaited<ReturnType<typeof loadRoom>>;

/** The current call has a room only once its code is here. Nothing answers without one. */
async function inRoom<Answer>(
  act: (code: RoomCode) => Answer | Promise<Answer>,
): Promise<Answer | undefined> {
  return useCalls.getState().room ? act(await loadRoom()) : undefined;
}
export function toggleMic(): void {
  if (!isHushed()) void inRoom((code) => code.toggle("microphone"));
}
export const toggleCamera = () => inRoom((code) => code.toggle("camera"));
export const turnOnSound = () => inRoom((code) => code.turnOnSound());

export const shareScreen = (screen: ScreenChoice) => inRoom((code) => code.shareScreen(screen));
export const stopSharing = () => inRoom((code) => code.stopSharing());

/** Gives what I send to one person alone, or with null to everybody again. Answers whether that holds. */
export const whisperTo = async (userId: string | null): Promise<boolean> =>
  (await inRoom((code) => code.whisperTo(userId))) ?? false;
