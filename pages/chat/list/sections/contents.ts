// Which chats stand in which section. The lists of ids stay the same while their order does.
import { useRef } from "react";
import type { Conversation } from "../../../../bridge/records/Conversation";
import { sameItems } from "../../../foundation/reuse";
import { type ConversationList, useConversations } from "../../basics/conversations";
import { isClosed } from "../../basics/mute";
import { latestFirst } from "../../basics/titles";

function idsWhere({ ids, byId }: ConversationList, wanted: (chat: Conversation) => boolean) {
  return ids.filter((id) => {
    const chat = byId.get(id);
    return chat && wanted(chat);
  });
}

/** The earliest pinned first. */
function pinnedIds(list: ConversationList): string[] {
  const pinnedAt = (id: string) => list.byId.get(id)?.pinnedAt ?? "";
  return idsWhere(list, (chat) => !!chat.pinnedAt).sort((a, b) =>
    latestFirst(pinnedAt(b), pinnedAt(a)),
  );
}

/** A closed chat is listed for as long as it is open. */
const otherIds = (list: ConversationList, openChatId: string | null) =>
  idsWhere(list, (chat) => !chat.pinnedAt && (chat.id === openChatId || !isClosed(chat)));

/** Not `useShallow`, which compares two lists by building a map of each. */
function useIds(pick: (list: ConversationList) => string[]): string[] {
  const last = useRef<string[]>([]);
  return useConversations((list) => {
    const ids = pick(list);
    if (!sameItems(ids, last.current)) last.current = ids;
    return last.current;
  });
}

export const usePinnedIds = () => useIds(pinnedIds);

export const useOtherIds = (openChatId: string | null) =>
  useIds((list) => otherIds(list, openChatId));
