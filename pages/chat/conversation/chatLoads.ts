import type { ApiResult } from "../../../bridge/records/ApiResult";
import { createLoads } from "../../foundation/answers/lateAnswers";
import { answerOf } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";

interface Source<Data> {
  conversationId: string;
  changedBy: "pins:changed" | "scheduled:changed";
  load: (conversationId: string) => Promise<ApiResult<Data>>;
  take: (data: Data) => void;
}

/** Loads one of a chat's lists. A failure leaves it as it is. What I change in it goes through `write`. */
export function createChatLoads<Data>({ conversationId, changedBy, load, take }: Source<Data>) {
  const loads = createLoads(
    () => answerOf(load(conversationId)),
    (answer) => {
      if (answer.ok) take(answer.data);
    },
  );
  return {
    ...loads,

    /** Loads it now, when it changes and when the line is back. */
    follow(): () => void {
      void loads.load();
      return nimbro.onEvent((event) => {
        const isBack = event.type === "connection" && event.connected;
        const isChanged = event.type === changedBy && event.conversationId === conversationId;
        if (isBack || isChanged) void loads.load();
      });
    },
  };
}
