// Which photo of an open chat fills the window.
import { createStore } from "zustand";
import type { Attachment } from "../../../bridge/records/Attachment";
import { loadAhead } from "../../foundation/useLoaded";
import { type Chat, perChat } from "../conversation/chat";

export interface Viewing {
  start: Attachment;
  /** All photos of the message on which it was pressed. */
  fallback: readonly Attachment[];
}

export const viewingOf = perChat(() => createStore<Viewing | null>(() => null));

export function openPhoto(chat: Chat, fallback: readonly Attachment[], index: number): void {
  const start = fallback[index];
  if (start) viewingOf(chat).setState({ start, fallback }, true);
}

export const loadViewer = () => import("./ChatPhotoViewer");

const prepare = () => void loadAhead(loadViewer);

/** For what holds photos: the time it takes to press one is enough for the loading. */
export const PREPARES_VIEWER = { onPointerEnter: prepare, onFocus: prepare };
