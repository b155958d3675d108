/*
 * Offers the user's conversations to the quick switcher. Each listing reads the conversation store
 * afresh and turns its records into items, while `follow` is the store's own subscription.
 */
import type { Conversation } from "../../../bridge/records/Conversation";
import type { User } from "../../../bridge/records/User";
import { useConversations } from "../../chat/basics/conversations";
import { chatTitle } from "../../chat/basics/titles";
import { openChat } from "../state/place";
import { friendKey } from "./friendPlaces";
import { ChatPlace } from "./places";
import { keyOf, type Places, type SwitcherItem } from "./results";

/**
 * With a partner, the item carries that friend's key in `standsFor`, so a query that lists this
 * chat leaves the friend out of a later group.
 */
function chatItem(chat: Conversation, me: User): SwitcherItem {
  const { id, partner, members } = chat;
  return {
    key: keyOf({ kind: "chat", id }),
    name: chatTitle(chat),
    keywords: partner?.username ?? members.map(({ displayName }) => displayName).join(" "),
    standsFor: partner ? friendKey(partner.id) : undefined,
    row: <ChatPlace chat={chat} me={me} />,
    open: () => openChat(id),
  };
}

export const chatPlaces: Places = {
  title: "Chats",
  limit: 5,
  fillsRecent: true,
  follow: useConversations.subscribe,
  list(me) {
    const { ids, byId } = useConversations.getState();
    // An id without a record gives an empty array and drops out, so no item is built from
    // undefined.
    return ids.flatMap((id) => byId.get(id) ?? []).map((chat) => chatItem(chat, me));
  },
};
