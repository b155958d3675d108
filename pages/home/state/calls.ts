// Where calls lead in the main screen.
import type { Conversation } from "../../../bridge/records/Conversation";
import { answer, decline } from "../../calls/basics/actions";
import { startCalls } from "../../calls/basics/life";
import { type CallScreen, useCalls } from "../../calls/basics/store";
import { isWritingAside } from "../../chat/basics/isWritingAside";
import { hasWritten } from "../../foundation/layers/ways";
import { useCampfire } from "../../tabletop/basics/opening";
import type { Press } from "../features/feature";
import { withChat } from "./chats/list";
import { chatList, refreshConversations } from "./chats/load";
import { enterPlace } from "./constellations";
import { openChat, usePlace } from "./place";

/** The chat that a call has left may be open: what is open then is the one that it goes on in. */
async function followCall(from: string, toId: string, summary: Conversation | null): Promise<void> {
  if (summary) chatList.hear((list) => withChat(list, summary));
  const refreshed = refreshConversations();
  if (!summary) await refreshed;
  if (usePlace.getState().openChatId === from) usePlace.setState({ openChatId: toId });
}

/**
 * To the chat of a call that I have entered. Whoever is writing has not asked to go, and stays there. So does
 * who plays with the people of that chat.
 */
function showCall(chatId: string): void {
  const isWriting = hasWritten() || isWritingAside();
  if (!isWriting && useCampfire.getState().homeId !== chatId) openChat(chatId);
}

/** From what shows a call beside other chats. That of a voice nebula is in no list of chats. */
export function openFromCall(chatId: string): void {
  const { current } = useCalls.getState();
  const nebula = current?.conversationId === chatId && current.chat.nebula;
  if (nebula) enterPlace(nebula);
  else openChat(chatId);
}

const SCREEN: CallScreen = { onOpenChat: showCall, onCallMoved: followCall };

export const startCallsHere = () => startCalls(SCREEN);

/** The buttons of the notification of a call that rings. A press on the rest opens its chat. */
export function takeCallPress({ kind, id, button }: Press): boolean {
  if (kind !== "call" || !button) return false;
  const { incoming } = useCalls.getState();
  if (incoming?.call.id !== id) return true;
  if (button === "answer") void answer(incoming.call.video);
  if (button === "answer-voice") void answer(false);
  if (button === "decline") void decline();
  return true;
}
