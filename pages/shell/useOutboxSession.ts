import { useEffect } from "react";
import { whileWanted } from "../foundation/lateAnswers";

/**
 * Unsent messages go when their writer does. The main screen can't see to that: it also goes for a
 * maintenance pause. The queue's code comes with the main screen's, after sign-in.
 */
export function useOutboxSession(userId: string | null): void {
  useEffect(() => {
    if (!userId) return;
    let end: (() => void) | undefined;
    const drop = whileWanted(import("../chat/basics/outboxSession"), ({ startOutbox }) => {
      end = startOutbox(userId);
    });
    return () => {
      drop();
      end?.();
    };
  }, [userId]);
}
