// Every change to the store of chats goes through here.
import type { Conversation } from "../../../../bridge/records/Conversation";
import { type ConversationList, useConversations } from "../../../chat/basics/conversations";
import { publishSoon } from "../bursts";
import { perSession } from "../session";
import { withPatches, withRaised } from "./list";

const memory = perSession(() => ({
  /** What events have changed and the store has yet to hear. */
  patches: new Map<string, Partial<Conversation>>(),
  raised: new Set<string>(),
  liveChanges: 0,
}));

/** Grows with every change that a list on its way from the server may not know of. */
export const liveChanges = () => memory().liveChanges;

export function noteLiveChange(): void {
  memory().liveChanges++;
}

/** The chat as it is by now, which in a burst is ahead of the store. */
export function chatById(id: string): Conversation | undefined {
  const chat = useConversations.getState().byId.get(id);
  const patch = memory().patches.get(id);
  return chat && patch ? { ...chat, ...patch } : chat;
}

/** Sets the store in one step: what events have gathered, and then `change`. */
export function setChats(change = (list: ConversationList) => list): void {
  const { patches, raised } = memory();
  const old = useConversations.getState();
  const { ids, byId } = change(withRaised(withPatches(old, patches), raised));
  patches.clear();
  raised.clear();
  if (ids !== old.ids || byId !== old.byId) useConversations.setState({ ids, byId });
}

/** For what I do: shows at once. */
export function changeChats(change: (list: ConversationList) => ConversationList): void {
  noteLiveChange();
  setChats(change);
}

export const patchChat = (id: string, fields: Partial<Conversation>) =>
  changeChats((list) => withPatches(list, [[id, fields]]));

/** For events: costs the same however many chats there are. */
export function patchChatSoon(id: string, fields: Partial<Conversation>, { raise = false } = {}) {
  const { patches, raised } = memory();
  patches.set(id, { ...patches.get(id), ...fields });
  if (raise) {
    raised.delete(id);
    raised.add(id);
  }
  publishSoon(setChats);
}
