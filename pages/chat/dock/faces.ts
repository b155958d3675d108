// Which chats the dock shows, and in which order.
import type { Conversation } from "../../../bridge/records/Conversation";
import type { ConversationList } from "../basics/conversations";
import { isClosed } from "../basics/mute";
import { latestFirst } from "../basics/titles";

/** What is open comes on top of these. */
const FACES_MAX = { dm: 6, group: 3 };

/** Pinned ones first, in the order of their pins; then whoever was active last. */
const inOrder = (a: Conversation, b: Conversation): number => {
  if (a.pinnedAt && b.pinnedAt) return latestFirst(b.pinnedAt, a.pinnedAt);
  if (a.pinnedAt || b.pinnedAt) return a.pinnedAt ? -1 : 1;
  return latestFirst(a.activityAt, b.activityAt);
};

export const dockOrder = ({ ids, byId }: ConversationList): Conversation[] =>
  ids
    .flatMap((id) => byId.get(id) ?? [])
    .filter((chat) => !isClosed(chat))
    .sort(inOrder);

/** Each open chat has a face, also one that is closed in the list of chats. */
export function faceIds(
  list: ConversationList,
  open: readonly string[],
  kind: keyof typeof FACES_MAX,
): string[] {
  const shown = dockOrder(list).filter((chat) => chat.kind === kind);
  const ids = shown.slice(0, FACES_MAX[kind]).map(({ id }) => id);
  return [...new Set([...ids, ...open.filter((id) => list.byId.get(id)?.kind === kind)])];
}
