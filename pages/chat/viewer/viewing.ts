// Which photo of an open chat fills the window.
import { createStore } from "zustand";
import type { Attachment } from "../../../bridge/records/Attachment";
import { type Chat, perChat } from "../conversation/chat";

interface Viewing {
  start: Attachment;
  /** All photos of the message on which it was pressed. */
  fallback: readonly Attachment[];
}

export const viewingOf = perChat(() => createStore<Viewing | null>(() => null));

export function openPhoto(chat: Chat, fallback: readonly Attachment[], index: number): void {
  const start = fallback[index];
  if (start) viewingOf(chat).setState({ start, fallback }, true);
}
