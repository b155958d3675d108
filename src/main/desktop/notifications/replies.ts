// The host sends a reply itself, so that it works while every window is hidden.
import { app, type Event } from "electron";
import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { NotificationRequest } from "../../../../bridge/records/NotificationRequest";
import { markRead, sendMessage, tellChatChanged } from "../../server/chatCalls";
import { takeUpSession } from "../../server/currentSession";
import { NO_REPLY } from "../../server/failures";
import { UNAUTHORIZED } from "../../server/request";
import { isSignedIn, sessionUserId } from "../../session/token";
import { loadToken } from "../../session/tokenFile";
import { showReplyFailure } from "./ownNotices";
import { cut } from "./texts";

const REPLY_MAX = 4000;

/** The chat that a reply goes to. Only a chat's or a nebula's message takes one. */
export function replyTarget({
  key,
  conversationId,
  call,
}: Pick<NotificationRequest, "key" | "conversationId" | "call">): string | null {
  const isMessage = key === conversationId || key === `nebula:${conversationId}`;
  return isMessage && !call ? conversationId : null;
}

function cleanReply(typed: string): string | null {
  const tidy = typed
    .replace(/\r\n?/g, "\n")
    .replace(/(?<![ \t])[ \t]+\n/g, "\n")
    .replace(/\n{3,}/g, "\n\n")
    .trim();
  return cut(tidy, REPLY_MAX) || null;
}

/** Holds up a quit, with which the task would end. */
async function beforeQuit<Result>(task: Promise<Result>): Promise<Result> {
  let isAwaited = false;
  function hold(quit: Event): void {
    quit.preventDefault();
    isAwaited = true;
  }
  app.on("will-quit", hold);
  try {
    return await task;
  } finally {
    app.off("will-quit", hold);
    if (isAwaited) app.quit();
  }
}

async function sendAs(userId: string | null, conversationId: string, body: string) {
  await takeUpSession();
  let sent: ApiResult<unknown>;
  if (isSignedIn(userId)) sent = await sendMessage(conversationId, body);
  // A session that is stored but could not be taken up.
  else sent = !sessionUserId() && loadToken() ? NO_REPLY : UNAUTHORIZED;

  // The system has closed the notification as if the reply were sent.
  if (!sent.ok) showReplyFailure(sent.message);
  return sent.ok;
}

/**
 * As the person whom the notification was for, or not at all. Whoever answers has read the chat, but
 * not what has come while the reply was on its way.
 */
export async function sendReply(
  conversationId: string,
  typed: string,
  userId: string | null,
  hasNews = () => false,
): Promise<void> {
  const body = cleanReply(typed);
  if (!body || !(await beforeQuit(sendAs(userId, conversationId, body)))) return;
  if (!isSignedIn(userId) || hasNews()) return;
  const read = await markRead(conversationId);
  if (read.ok) tellChatChanged(conversationId);
}
