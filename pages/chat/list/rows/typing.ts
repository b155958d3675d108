import { useEffect, useState } from "react";
import { createStore, type StoreApi } from "zustand";
import { nimbro } from "../../../foundation/bridge";
import { TYPING_SHOW_FOR_MS } from "../../basics/limits";

/** Who is typing in each chat, in the order in which they began. A quiet chat has no entry. */
type TypingMap = ReadonlyMap<string, readonly string[]>;
export type TypingStore = StoreApi<TypingMap>;

function followTyping(store: TypingStore, meId: string): () => void {
  const timers = new Map<string, ReturnType<typeof setTimeout>>();

  function change(chatId: string, edit: (ids: readonly string[]) => string[]): void {
    const map = new Map(store.getState());
    const ids = edit(map.get(chatId) ?? []);
    if (ids.length > 0) map.set(chatId, ids);
    else map.delete(chatId);
    store.setState(map, true);
  }

  function stopped(chatId: string, userId: string): void {
    const key = `${chatId} ${userId}`;
    clearTimeout(timers.get(key));
    if (timers.delete(key)) change(chatId, (ids) => ids.filter((id) => id !== userId));
  }

  function started(chatId: string, userId: string): void {
    const key = `${chatId} ${userId}`;
    if (timers.has(key)) clearTimeout(timers.get(key));
    else change(chatId, (ids) => [...ids, userId]);
    timers.set(key, setTimeout(stopped, TYPING_SHOW_FOR_MS, chatId, userId));
  }

  const stopListening = nimbro.onEvent((event) => {
    if (event.type === "message:new") stopped(event.message.conversationId, event.message.senderId);
    if (event.type === "typing" && event.userId !== meId)
      started(event.conversationId, event.userId);
  });

  return () => {
    stopListening();
    for (const timer of timers.values()) clearTimeout(timer);
    store.setState(new Map(), true);
  };
}

/** A store, so that each row can pick its own chat's entry and the list itself stays as it is. */
export function useTypingByChat(meId: string): TypingStore {
  const [store] = useState(() => createStore<TypingMap>(() => new Map()));
  useEffect(() => followTyping(store, meId), [store, meId]);
  return store;
}
