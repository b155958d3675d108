import { useCallback, useEffect, useState } from "react";
import { FORWARD_FAILED, type ForwardTarget } from "../../../bridge/records/Forwarding";
import { nimbro } from "../../foundation/bridge";
import { whileWanted } from "../../foundation/lateAnswers";
import { useBusy } from "../../foundation/useBusy";
import { summaryOf, toggled } from "./targets";

/** The state of one forward. `onSent` is told even when the dialog has been closed meanwhile. */
export function useForwarding(messageId: string, onSent: (summary: string) => void) {
  const [targets, setTargets] = useState<ForwardTarget[] | null>(null);
  const [picked, setPicked] = useState<readonly string[]>([]);
  const [problem, setProblem] = useState<string | null>(null);
  const [busy, run] = useBusy();
  const toggle = useCallback((id: string) => setPicked((old) => toggled(old, id)), []);

  useEffect(
    () =>
      whileWanted(nimbro.conversations.forwardTargets(), (answer) => {
        if (answer.ok) setTargets(answer.data);
        else setProblem(answer.message || "Couldn't load your chats. Try again.");
      }),
    [],
  );

  async function forward(note: string): Promise<void> {
    setProblem(null);
    const answer = await nimbro.conversations.forward(messageId, [...picked], note);
    if (!answer.ok) return setProblem(answer.message || FORWARD_FAILED);
    const { sent, failed } = answer.data;
    if (sent.length > 0) onSent(summaryOf(answer.data, targets ?? []));
    else setProblem(failed[0]?.reason ?? FORWARD_FAILED);
  }

  return {
    targets,
    picked,
    problem,
    busy,
    toggle,
    send(note: string): void {
      if (picked.length > 0) void run(() => forward(note));
    },
  };
}
