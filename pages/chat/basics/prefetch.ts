// The newest messages of chats that are not open, so that they open at once. Events keep them
// current, which they can only while the line is up: when it drops, or the session ends, all goes.
import type { AppEvent } from "../../../bridge/records/AppEvent";
import type { User } from "../../../bridge/records/User";
import { createHearing } from "../../foundation/answers/lateAnswers";
import { inSession } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import { useConnection } from "../../foundation/connection";
import { WINDOW } from "./limits";
import { afterChange, type Messages, withAdded } from "./messageLists";

const KEEP_MS = 120_000;
const CHATS_KEPT = 30;

/** A page, or several joined. */
export interface LoadedPage {
  messages: Messages;
  hasMore: boolean;
  people: readonly User[];
}

/** The oldest entry first. */
const pages = new Map<string, { page: LoadedPage; until: number }>();
let stopListening: (() => void) | undefined;

const trimmed = (page: LoadedPage): LoadedPage =>
  page.messages.length > WINDOW
    ? { ...page, messages: page.messages.slice(-WINDOW), hasMore: true }
    : page;

function afterEvent(page: LoadedPage, conversationId: string, event: AppEvent): LoadedPage {
  if (event.type !== "message:new") {
    return { ...page, messages: afterChange(page.messages, conversationId, event) };
  }
  const { message, people: named = [] } = event;
  if (message.conversationId !== conversationId) return page;
  const strangers = named.filter(({ id }) => !page.people.some((person) => person.id === id));
  const people = [...page.people, ...strangers];
  return trimmed({ ...page, messages: withAdded(page.messages, message), people });
}

const { note, during } = createHearing<AppEvent>();

function keepCurrent(event: AppEvent): void {
  note(event);
  if (event.type === "conversation:cleared") pages.delete(event.conversationId);
  // It may be me, back in a group of which I have heard nothing meanwhile.
  if (event.type === "message:new" && event.message.event?.type === "added") {
    pages.delete(event.message.conversationId);
  }
  for (const [id, entry] of pages) entry.page = afterEvent(entry.page, id, event);
}

useConnection.subscribe(({ connected }) => {
  if (connected) return;
  pages.clear();
  stopListening?.();
  stopListening = undefined;
});

/** Null while the line is down. Else something that stays the same for as long as it is up. */
function listen(): object | null {
  if (!useConnection.getState().connected) return null;
  stopListening ??= nimbro.onEvent(keepCurrent);
  return stopListening;
}

export function rememberPage(conversationId: string, page: LoadedPage, keepMs = KEEP_MS): void {
  if (!listen()) return;
  pages.delete(conversationId);
  pages.set(conversationId, { page: trimmed(page), until: Date.now() + keepMs });
  const [oldest] = pages.keys();
  if (oldest && pages.size > CHATS_KEPT) pages.delete(oldest);
}

export function prefetchedMessages(conversationId: string): LoadedPage | null {
  const entry = pages.get(conversationId);
  if (entry && Date.now() <= entry.until) return entry.page;
  pages.delete(conversationId);
  return null;
}

/** Not where the system saves data, or has next to no line. */
export function prefetchAllowed(): boolean {
  const { saveData, effectiveType } = Object("connection" in navigator && navigator.connection);
  return !saveData && effectiveType !== "slow-2g" && effectiveType !== "2g";
}

const coming = new Set<string>();

/** For a chat that may open soon. */
export async function prefetchMessages(conversationId: string): Promise<void> {
  const line = listen();
  const { until = 0 } = pages.get(conversationId) ?? {};
  if (!line || coming.has(conversationId) || until - Date.now() > KEEP_MS / 2) return;
  coming.add(conversationId);
  const call = inSession(nimbro.conversations.messages(conversationId));
  const [answer, heard] = await during(call);
  coming.delete(conversationId);
  if (!answer?.ok || listen() !== line) return;
  const page = heard.reduce<LoadedPage>(
    (page, event) => afterEvent(page, conversationId, event),
    answer.data,
  );
  rememberPage(conversationId, page);
}
