// What forwarding keeps for an open chat.
import { createStore } from "zustand";
import type { Message } from "../../../bridge/records/Message";
import { perChat } from "../conversation/chat";
import { createPassing } from "../conversation/passing";

const NOTE_MS = 4500;

/** The message for which the dialog is open. */
export const forwardingOf = perChat(() => createStore<Message | null>(() => null));

/** The good news after a forward. */
export const forwardNoteOf = perChat(() => createPassing<string>(NOTE_MS));
