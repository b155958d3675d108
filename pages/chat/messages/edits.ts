// My edits, from when I save one until the server has answered. They lie on top of the messages
// that a chat holds, so those are always the server's word.
import { useMemo } from "react";
import type { Message } from "../../../bridge/records/Message";
import { withMyChanges } from "../../foundation/answers/myChanges";
import { perSession, sessionStore } from "../../foundation/answers/session";
import { followPause, unsavedWork } from "../../foundation/answers/unsavedWork";
import { nimbro } from "../../foundation/bridge";
import { type Chat, type HasChange, perChat } from "../conversation/chat";
import type { ListItem } from "../conversation/list/items";

type Edits = ReadonlyMap<string, Pick<Message, "body" | "editedAt">>;

const NONE: Edits = new Map();
const useEdits = sessionStore(() => NONE);
const edits = withMyChanges(useEdits);

/** What stands in the open edit's box, which goes when its row does. Null until it first shows. */
export const editTextOf = perChat(({ store }) => {
  const text: { current: string | null } = { current: null };
  store.subscribe(({ editingId }, old) => {
    if (editingId !== old.editingId) text.current = null;
  });
  return text;
});

const unsaved = unsavedWork<[id: string, text: string][]>("edits");

/** New words, by message, until the server has them or they are cancelled. Its next edit begins with them. */
export const waitingEdits = perSession((ended) => {
  const waiting = new Map(unsaved.take("mine"));
  const stop = followPause(() => unsaved.keep("mine", [...waiting]));
  ended.addEventListener("abort", stop);
  return waiting;
});

/** Whether there is something to save. */
export function isNewText({ body, attachments }: Message, text: string): boolean {
  const typed = text.trim();
  return typed !== body && (typed !== "" || attachments.length > 0);
}

export function useEdited(item: ListItem): ListItem {
  const words = useEdits((all) => all.get(item.message.id));
  return useMemo(
    () =>
      words && !item.message.deleted ? { ...item, message: { ...item.message, ...words } } : item,
    [item, words],
  );
}

const isSince: HasChange = (now, answer) => (now.editedAt ?? "") >= (answer.editedAt ?? "");

/** Shows the new words at once. */
export async function edit(chat: Chat, id: string, body: string): Promise<void> {
  const words = { body, editedAt: new Date().toISOString() };
  const waiting = waitingEdits();
  waiting.set(id, body);
  const answer = await edits.change(id, {
    show: (all) => new Map(all).set(id, words),
    send: () =>
      chat.takeAnswer(id, nimbro.conversations.edit(chat.conversationId, id, body), isSince),
    // The answer lies in the chat by now.
    take: () => NONE,
  });
  // What has been typed since still waits. Whoever has cancelled another edit since hasn't cancelled this one.
  const newest = waiting.get(id) ?? body;
  if (!answer?.ok) waiting.set(id, newest);
  else if (newest === body) waiting.delete(id);
}
