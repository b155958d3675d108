import type { Nebula } from "../../../bridge/records/constellations/Nebula";
import type { Message } from "../../../bridge/records/Message";
import { clearDesktopNotification } from "../../desktop/basics/notify";
import { reload } from "../../foundation/answers/bursts";
import { perSession } from "../../foundation/answers/session";
import { hearRead } from "./detailEvents";
import { loadInboxCounts } from "./inbox";
import { reloadLists } from "./lists";
import { notificationKeyOf } from "./notify";

/** The small chats that are shown. Two may show the same nebula. */
const miniChats = perSession(() => new Set<{ nebulaId: string }>());

export const isInMiniChat = (nebulaId: string): boolean =>
  [...miniChats()].some((chat) => chat.nebulaId === nebulaId);

/** Gives back its end. */
export function noteMiniChat(nebulaId: string): () => void {
  const all = miniChats();
  const chat = { nebulaId };
  all.add(chat);
  return () => void all.delete(chat);
}

/** For a chat in the main window: the server has taken note that it is read, but for what is newer. */
export function nebulaRead(
  constellationId: string,
  { id, conversationId }: Pick<Nebula, "id" | "conversationId">,
  newer: readonly Message[],
): void {
  hearRead(constellationId, id);
  if (newer.length === 0) clearDesktopNotification(notificationKeyOf(conversationId));
  reloadLists();
  reload(loadInboxCounts);
}
