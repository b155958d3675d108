// What forwarding keeps for an open chat.
import { createStore } from "zustand";
import type { Message } from "../../../bridge/records/Message";
import { standing } from "../basics/messageLists";
import { perChat } from "../conversation/chat";
import { createPassing } from "../conversation/passing";

const NOTE_MS = 4500;

/** The message for which the dialog is open. What has been deleted can't be forwarded any more. */
export const forwardingOf = perChat(({ store }) => {
  const forwarding = createStore<Message | null>(() => null);
  store.subscribe(({ messages }, old) => {
    const message = forwarding.getState();
    if (message && messages !== old.messages) {
      forwarding.setState(standing(messages, message.id), true);
    }
  });
  return forwarding;
});

/** The good news after a forward. */
export const forwardNoteOf = perChat(() => createPassing<string>(NOTE_MS));
