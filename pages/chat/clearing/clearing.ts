// Clearing a chat for oneself, and the offer to undo that.
import { type Clearing, clearChat } from "../basics/chatTools";
import { type Chat, perChat } from "../conversation/chat";
import { createPassing } from "../conversation/passing";

const UNDO_OFFER_MS = 8000;

/** The last clearing, while it can be undone. */
export const undoOfferOf = perChat(() => createPassing<Clearing>(UNDO_OFFER_MS));

export async function clear(chat: Chat): Promise<void> {
  const answer = await clearChat.clear(chat.conversationId);
  if (!answer.ok) return chat.showNotice(answer.message || "Couldn't clear this chat. Try again.");
  chat.startOver(answer.data.clearedAt);
  undoOfferOf(chat).show(answer.data);
}

export async function undoClear(chat: Chat): Promise<void> {
  const { store, hide } = undoOfferOf(chat);
  const offered = store.getState();
  if (!offered) return;
  hide();
  chat.store.setState({ undoneAt: offered.clearedAt });
  const answer = await clearChat.undo(chat.conversationId, offered.clearedAt, offered.previous);
  if (answer.ok) return chat.startOver(answer.data.clearedAt);
  chat.store.setState({ undoneAt: undefined });
  chat.showNotice(answer.message || "Couldn't bring this chat back.");
}
