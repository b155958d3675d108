// The host sends a reply itself, so that it works while every window is hidden.
import type { NotificationRequest } from "../../../../bridge/records/NotificationRequest";
import { forward } from "../../basics/events";
import { markRead, sendMessage } from "../../server/chatCalls";
import { showReplyFailure } from "./ownNotices";

const REPLY_MAX = 4000;

/** The chat that a reply goes to. Only a chat's or a nebula's message takes one. */
export function replyTarget({ key, conversationId, call }: NotificationRequest): string | null {
  const isMessage = key === conversationId || key === `nebula:${conversationId}`;
  return isMessage && !call ? conversationId : null;
}

export const cleanReply = (typed: string): string | null =>
  typed
    .replace(/\r\n?/g, "\n")
    .replace(/(?<![ \t])[ \t]+\n/g, "\n")
    .replace(/\n{3,}/g, "\n\n")
    .trim()
    .slice(0, REPLY_MAX) || null;

/** Whoever answers has read the chat. */
export async function sendReply(conversationId: string, typed: string): Promise<void> {
  const body = cleanReply(typed);
  if (!body) return;
  const sent = await sendMessage(conversationId, body);
  if (!sent.ok) return showReplyFailure(sent.message);
  const read = await markRead(conversationId);
  if (!read.ok) return;
  forward({ type: "conversation:unread", conversationId, lastReadAt: new Date().toISOString() });
}
