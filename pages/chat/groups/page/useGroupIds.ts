import { useChatIds } from "../../basics/conversations";
import { groupMatches } from "../../basics/search";
import { sortGroups } from "../../basics/titles";

/** My groups in my order: all of them, or those that a search finds. */
export const useGroupIds = (search = ""): string[] =>
  useChatIds(({ ids, byId }) => {
    const chats = ids.flatMap((id) => byId.get(id) ?? []);
    const found = chats.filter((chat) => chat.kind === "group" && groupMatches(chat, search));
    return sortGroups(found).map(({ id }) => id);
  });
