import { useLayoutEffect } from "react";
import { useStore } from "zustand";
import type { Chat } from "../conversation/chat";

const LIT_MS = 2600;

/** With each new object its person has come to see this message, if it names one. */
export interface Opened {
  highlight: string | null;
}

/** Lights it up for a moment. That begins when its row is there, however long the messages take. */
export function useLitMessage({ store }: Chat, opened: Opened): void {
  const isThere = useStore(store, ({ messages }) =>
    messages.some(({ id }) => id === opened.highlight),
  );
  useLayoutEffect(() => {
    if (!isThere) return;
    store.setState({ highlightId: opened.highlight });
    const timer = setTimeout(() => store.setState({ highlightId: null }), LIT_MS);
    return () => clearTimeout(timer);
  }, [store, opened, isThere]);
}
