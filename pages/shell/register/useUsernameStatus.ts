import { useEffect, useState } from "react";
import type { UsernameCheck } from "../../../bridge/records/Registration";
import { whileWanted } from "../../foundation/answers/lateAnswers";
import { nimbro } from "../../foundation/bridge";

const TYPING_PAUSE_MS = 400;

export type UsernameStatus =
  | { kind: "idle" | "checking" | "available"; reason?: undefined }
  | { kind: "unavailable"; reason: string };

/** Without an answer nothing is shown and nothing held up: the server judges the name later. */
function statusOf(check: UsernameCheck | null): UsernameStatus {
  if (!check) return { kind: "idle" };
  if (check.available) return { kind: "available" };
  return { kind: "unavailable", reason: check.reason || "That username is taken." };
}

/** Whether the name is free, asked when the typing pauses. */
export function useUsernameStatus(name: string): UsernameStatus {
  const [answer, setAnswer] = useState<{ name: string; check: UsernameCheck | null }>();

  useEffect(() => {
    if (name === "") return;
    let drop: (() => void) | undefined;
    const pause = setTimeout(() => {
      const question = nimbro.auth.checkUsername(name).catch(() => null);
      drop = whileWanted(question, (check) => setAnswer({ name, check }));
    }, TYPING_PAUSE_MS);
    return () => {
      clearTimeout(pause);
      drop?.();
    };
  }, [name]);

  if (name === "") return { kind: "idle" };
  return answer?.name === name ? statusOf(answer.check) : { kind: "checking" };
}
