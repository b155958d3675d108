// The pins of an open chat.
import type { ChatPin } from "../../../bridge/records/ChatPin";
import { pins } from "../basics/chatTools";
import { cleanMessage } from "../basics/cleanMessage";
import { keepLoaded } from "../basics/keepLoaded";
import { id, listOf, orNull, shape, UNFIT } from "../basics/shapes/readers";
import type { Chat } from "../conversation/chat";

const cleanPins = listOf(
  shape<ChatPin>({ message: (value) => cleanMessage(value) ?? UNFIT, pinnedBy: orNull(id) }),
);

export function followPins({ store, conversationId }: Chat): () => void {
  const follow = () =>
    keepLoaded({
      conversationId,
      changedBy: "pins:changed",
      load: pins.list,
      take: (data) =>
        store.setState({ pinList: cleanPins(data.pins), canPin: data.canPin === true }),
    });

  let stop = follow();
  // Clearing a chat hides its pins too, and an undo brings them back.
  const stopWatching = store.subscribe(({ clearedAt }, old) => {
    if (clearedAt === old.clearedAt) return;
    stop();
    stop = follow();
  });

  return () => {
    stopWatching();
    stop();
  };
}

export async function setPinned(chat: Chat, messageId: string, pinned: boolean): Promise<void> {
  const answer = await pins.set(chat.conversationId, messageId, pinned);
  if (answer.ok) chat.store.setState({ pinList: cleanPins(answer.data.pins) });
  else chat.handleFailure(answer);
}
