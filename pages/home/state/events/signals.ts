// Two events tell of what is written in a forum: one may call me, the other knows the signal that it lies
// in. Either comes first.
import type { Message } from "../../../../bridge/records/Message";
import { perSession } from "../../../foundation/answers/session";

/** The other follows at once, or not at all. */
const ALONE_MS = 1000;

type Written = Pick<Message, "conversationId" | "senderId">;

interface Half extends Written {
  signalId?: string;
  onSignal?: (signalId: string | null) => void;
}

const halves = perSession((ended) => ({ ended, alone: new Set<Half>() }));

/** What somebody writes comes in its order: the oldest half that lacks this one is the other. */
function meet(half: Half): void {
  const { ended, alone } = halves();
  const other = [...alone].find(
    ({ conversationId, senderId, onSignal }) =>
      conversationId === half.conversationId &&
      senderId === half.senderId &&
      !onSignal === !!half.onSignal,
  );
  if (other) {
    alone.delete(other);
    const { signalId = null, onSignal } = { ...half, ...other };
    onSignal?.(signalId);
    return;
  }
  alone.add(half);
  setTimeout(() => {
    if (alone.delete(half) && !ended.aborted) half.onSignal?.(null);
  }, ALONE_MS);
}

export const tellSignal = ({ conversationId, senderId }: Written, signalId: string) =>
  meet({ conversationId, senderId, signalId });

/** Null when nothing tells it. */
export const awaitSignal = (
  { conversationId, senderId }: Written,
  onSignal: (signalId: string | null) => void,
) => meet({ conversationId, senderId, onSignal });
