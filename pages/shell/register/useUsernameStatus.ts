import type { UsernameCheck } from "../../../bridge/records/Registration";
import { useAnswerTo } from "../../foundation/answers/useAnswerTo";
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

async function ask(name: string) {
  const data = await nimbro.auth.checkUsername(name).catch(() => null);
  return { ok: true as const, data };
}

/** Whether the name is free, asked when the typing pauses. */
export function useUsernameStatus(name: string): UsernameStatus {
  const { answer, isAsking } = useAnswerTo(name || null, ask, TYPING_PAUSE_MS);
  return isAsking ? { kind: "checking" } : statusOf(answer);
}
