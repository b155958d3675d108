// Tells the server that the chat is read, while somebody can be reading it.
import { nimbro } from "../../../foundation/bridge";
import type { Chat } from "../chat";

export function createReading({ store, conversationId }: Pick<Chat, "store" | "conversationId">) {
  let held = false;
  let underWay = false;
  let again = false;

  async function tellServer(): Promise<void> {
    const trail = store.getState().threadMode;
    if (trail) {
      const path = `/constellations/${trail.constellationId}/threads/${trail.threadId}/read`;
      await nimbro.constellations.request("POST", path);
    } else if ((await nimbro.conversations.markRead(conversationId)).ok && !held) {
      store.getState().onRead(conversationId);
    }
  }

  /** One call at a time: all that comes meanwhile is covered by one more. */
  async function markRead(): Promise<void> {
    if (held || !document.hasFocus()) return;
    again = underWay;
    if (underWay) return;
    underWay = true;
    try {
      await tellServer();
    } finally {
      underWay = false;
    }
    if (again) await markRead();
  }

  return {
    markRead: () => void markRead(),
    hold(value: boolean): void {
      held = value;
    },
  };
}
