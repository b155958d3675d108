import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { Message } from "../../../../bridge/records/Message";
import { clearDesktopNotification } from "../../../desktop/basics/notify";
import { reload } from "../../../foundation/answers/bursts";
import { perSession } from "../../../foundation/answers/session";
import { hearRead } from "../detailEvents";
import { loadInboxCounts } from "./inbox";
import { reloadLists } from "./lists";
import { notificationKeyOf } from "./notify";

/** The nebulas of small chats, which two may share, and the signal that is open: their ids. */
const shown = perSession(() => new Set<{ id: string }>());

export const isShown = (id: string): boolean => [...shown()].some((each) => each.id === id);

/** Gives back its end. */
export function noteShown(id: string): () => void {
  const all = shown();
  const each = { id };
  all.add(each);
  return () => void all.delete(each);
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
