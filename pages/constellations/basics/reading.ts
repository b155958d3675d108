import type { Nebula } from "../../../bridge/records/constellations/Nebula";
import type { Message } from "../../../bridge/records/Message";
import { clearDesktopNotification } from "../../desktop/basics/notify";
import { reload } from "../../foundation/answers/bursts";
import { hearRead } from "./details";
import { loadInboxCounts } from "./inbox";
import { reloadLists } from "./lists";
import { notificationKeyOf } from "./notify";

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
