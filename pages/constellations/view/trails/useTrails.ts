import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { Message } from "../../../../bridge/records/Message";
import type { NebulaChatAdapter } from "../../../chat/conversation/ChatViewProps";
import { answerOf } from "../../../foundation/answers/session";
import { useBusy } from "../../../foundation/answers/useBusy";
import { showToast } from "../../../foundation/toast";
import { useConstellation, useHere } from "../../basics/here";
import { threads } from "../../basics/nebulas/threads";
import { isStaff } from "../../basics/rights";
import { inFront, openThread, useBeside } from "../beside";

/** What the chat of a nebula can do with trails. */
export function useTrails(
  { id, kind, threadsStaffOnly }: Nebula,
  cantPost: string | null,
): Pick<NebulaChatAdapter, "onStartThread" | "onOpenThread"> {
  const { constellationId } = useHere();
  const mayStart = useConstellation((detail) => !threadsStaffOnly || isStaff(detail));
  const [, run] = useBusy();
  if (kind !== "text") return {};

  /** It opens only beside this nebula, and not in place of what I have opened since. */
  const start = (parent: Message) =>
    run(async (isWanted) => {
      const shown = inFront(useBeside.getState());
      const asking = threads.start(constellationId, id, { parentMessageId: parent.id });
      const answer = await answerOf(asking, showToast);
      if (answer?.ok && isWanted() && inFront(useBeside.getState()) === shown)
        openThread(constellationId, answer.data.thread, parent);
    });

  return {
    onStartThread: mayStart && !cantPost ? (message) => void start(message) : undefined,
    onOpenThread: (thread) => openThread(constellationId, thread),
  };
}
