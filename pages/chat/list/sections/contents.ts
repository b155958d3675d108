// Which chats stand in which section. The lists of ids stay the same while their order does.
import type { Conversation } from "../../../../bridge/records/Conversation";
import { type ConversationList, useChatIds } from "../../basics/conversations";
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

export const usePinnedIds = () => useChatIds(pinnedIds);

export const useOtherIds = (openChatId: string | null) =>
  useChatIds((list) => otherIds(list, openChatId));
