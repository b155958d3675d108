// The nebulas that the main window shows.
import type { Message } from "../../../bridge/records/Message";
import { reloadLists } from "../../constellations/basics/lists";
import { notificationKeyOf } from "../../constellations/basics/notify";
import { clearDesktopNotification } from "../../desktop/basics/notify";
import { closeNebula } from "./place";

/** For a view that has told the server that a nebula is read. */
export function nebulaRead(conversationId: string, ...newer: Message[]): void {
  if (newer.length === 0) clearDesktopNotification(notificationKeyOf(conversationId));
  reloadLists();
}

/** It is unread again. */
export function leaveNebula(): void {
  closeNebula();
  reloadLists();
}
