import { useEffect, useLayoutEffect } from "react";
import type { AppEvent } from "../../../../bridge/records/AppEvent";
import { nimbro } from "../../../foundation/bridge";
import { dismissToast, useOverlay } from "../basics/overlay";
import { loadChats, markIfRead, noteMessage, select, useChats, useSelected } from "./chats";
import { loadFriends } from "./friends";
import { isMe, loadMe } from "./me";
import { addMessage, loadMessages, takePeople, useMessages } from "./messages";
import { useWriting } from "./writing";

const pinnedChat = () => useOverlay.getState().info?.settings.pinnedChat ?? null;

function loadLists(): void {
  void loadMe();
  void loadChats();
  void loadFriends();
}

/** What was missed while the line was down comes with the next load. */
function reloadShown(): void {
  const { open, visible } = useOverlay.getState().state;
  if (open) loadLists();
  const shown = new Set([open && useSelected.getState().chatId, visible && pinnedChat()]);
  for (const chatId of shown) if (chatId) loadMessages(chatId);
}

function readIfLoaded(chatId: string): void {
  if (useMessages.getState().has(chatId)) markIfRead(chatId);
}

/** Its messages may have come before the list that shows it. */
function readSelected(): void {
  const { chatId } = useSelected.getState();
  if (chatId) readIfLoaded(chatId);
}

function onEvent(event: AppEvent): void {
  if (event.type === "connection" && event.connected) reloadShown();
  // A nebula's messages belong to its constellation.
  if (event.type !== "message:new" || event.nebula) return;
  const { message, people } = event;
  takePeople(people);
  addMessage(message);
  noteMessage(message, isMe(message.senderId));
  readIfLoaded(message.conversationId);
}

/** Whoever opens the overlay to reply finds that chat, unless they are in the middle of another reply. */
function goToNewest(): void {
  const { toasts } = useOverlay.getState();
  const newest = toasts.find(({ kind, conversationId }) => kind === "message" && conversationId);
  if (newest?.conversationId && !useWriting.getState().text) select(newest.conversationId);
}

/** Loads what the overlay is about to show, and keeps it current. */
export function useNews(): void {
  const { visible, open } = useOverlay(({ state }) => state);
  const pinned = useOverlay(pinnedChat);
  const { chatId } = useSelected();
  const told = useOverlay(
    ({ toasts }) =>
      toasts.find(({ kind, conversationId }) => kind === "message" && conversationId === chatId)
        ?.key,
  );
  const hasChats = useChats(({ length }) => length > 0);
  const isListed = useChats((chats) => chats.some(({ id }) => id === chatId));

  useEffect(() => {
    void loadMe();
    return nimbro.onEvent(onEvent);
  }, []);
  useLayoutEffect(() => {
    if (open) goToNewest();
  }, [open]);
  // What is in front of somebody needs no telling.
  useLayoutEffect(() => {
    if (open && told) dismissToast(told);
  }, [open, told]);
  useEffect(() => {
    if (open) loadLists();
  }, [open]);
  useEffect(() => {
    if (open && chatId) loadMessages(chatId);
  }, [open, chatId]);
  useEffect(() => {
    if (isListed) readSelected();
  }, [isListed]);
  useEffect(() => {
    if (visible && pinned) loadMessages(pinned);
  }, [visible, pinned]);
  // For its title.
  useEffect(() => {
    if (pinned && !hasChats) void loadChats();
  }, [pinned, hasChats]);
}
