// What a row does to its message.
import type { FireflyEmoji, Message } from "../../../bridge/records/Message";
import { whereAsked } from "../../foundation/answers/lateAnswers";
import { createTurns } from "../../foundation/answers/myChanges";
import { answerOf, session } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import { withoutSelectors } from "../../foundation/emoji/pictures";
import { addRecent } from "../../foundation/emoji/preferences";
import { markUnread } from "../basics/chatTools";
import { discard } from "../basics/outbox";
import { removeUpload } from "../basics/uploads";
import { type Chat, perChat } from "../conversation/chat";
import { edit, isNewText, waitingEdits } from "./edits";

export const WAVE = "👋";

export function startReply(chat: Chat, message: Message): void {
  chat.setReplyTarget(message);
  stopEditing(chat);
}

/** The picker's 👍 ends in U+FE0F and the quick bar's does not: both join the chip that is there. */
function keyAmong(reactions: Message["reactions"], picked: string): string {
  const keys = reactions.map(({ emoji }) => emoji);
  if (keys.includes(picked)) return picked;
  return keys.find((key) => withoutSelectors(key) === withoutSelectors(picked)) ?? picked;
}

const reacting = perChat(createTurns);

function react(chat: Chat, message: Message, picked: string, wish: "toggle" | "add") {
  const asked = session();
  return reacting(chat)(`${message.id} ${withoutSelectors(picked)}`, async () => {
    const { me, conversation, messages } = chat.store.getState();
    if (!conversation.canMessage || session() !== asked) return null;
    const { id } = message;
    const newest = messages.find((each) => each.id === id) ?? message;
    const key = keyAmong(newest.reactions, picked);
    const isOn = ({ reactions }: Message) =>
      reactions.some(({ emoji, userIds }) => emoji === key && userIds.includes(me.id));
    const on = !isOn(newest);
    if (!on && wish === "add") return null;
    const call = nimbro.conversations.react(chat.conversationId, id, key, on);
    return chat.takeAnswer(id, call, (now) => isOn(now) === on);
  });
}

/** A second press waits for the answer to the first, and turns off what that has turned on. */
export const toggleReaction = (chat: Chat, message: Message, picked: string) =>
  react(chat, message, picked, "toggle");

/** They fly for everybody in the chat, me too, and leave the reaction on the message. */
export async function sendFireflies(chat: Chat, message: Message, emoji: FireflyEmoji) {
  addRecent(chat.store.getState().me.id, emoji);
  void react(chat, message, emoji, "add");
  await answerOf(nimbro.chat.fireflies(chat.conversationId, emoji), chat.showNotice);
}

/** To somebody who has joined: on the line that tells of it, and then as a message. */
export async function wave(chat: Chat, message: Message): Promise<void> {
  const answer = await react(chat, message, WAVE, "add");
  if (answer?.ok) await chat.takeSent(nimbro.conversations.send(chat.conversationId, WAVE));
}

export async function removePreview(chat: Chat, { id }: Message) {
  const call = nimbro.chat.removePreview(chat.conversationId, id);
  await chat.takeAnswer(id, call, ({ linkPreview }) => !linkPreview);
}

export async function deleteMessage(chat: Chat, { id }: Message) {
  const call = nimbro.conversations.remove(chat.conversationId, id);
  await chat.takeAnswer(id, call, ({ deleted }) => deleted);
}

export async function markUnreadFrom(chat: Chat, { id }: Message) {
  const { onLeave } = chat.store.getState();
  chat.holdRead(true);
  const call = answerOf(markUnread(chat.conversationId, id), chat.showNotice);
  const [answer, isHere] = await whereAsked(call, chat.isOpen);
  if (!answer?.ok) chat.holdRead(false);
  else if (isHere) onLeave?.();
  // Whoever writes on reads what comes next.
  else if (onLeave && chat.isOpen()) chat.holdRead(false);
}

export function discardQueued(chat: Chat, tempId: string): void {
  for (const file of discard(chat.outboxKey, tempId)?.attachments ?? []) {
    void removeUpload(chat.conversationId, file);
  }
}

export function stopEditing(chat: Chat): void {
  chat.setEditing(null);
  chat.focusComposer();
}

export function cancelEdit(chat: Chat, { id }: Message): void {
  waitingEdits().delete(id);
  stopEditing(chat);
}

export async function saveEdit(chat: Chat, message: Message, text: string) {
  cancelEdit(chat, message);
  if (isNewText(message, text)) await edit(chat, message.id, text.trim());
}
