// What the calls to the server have in common when they fail.
import type { ApiFailure } from "../../../bridge/records/ApiResult";
import type { Reply } from "./http";
import { notePaused } from "./pause";
import { noteUpdateRequired } from "./updateRequired";

export const UNREACHABLE = "Can't reach Nimbro right now. Check your connection and try again.";
export const TRY_AGAIN = "Something went wrong. Try again.";

export const NO_REPLY: ApiFailure = { ok: false, error: "unreachable", message: UNREACHABLE };

export const requiresUpdate = ({ status, body }: Reply): boolean =>
  status === 426 && body.error === "update_required";

/** When a reply turns the whole app away, notes that for every window and gives the failure. */
export function noteAppRefusal(reply: Reply): ApiFailure<"update_required" | "paused"> | null {
  if (requiresUpdate(reply)) {
    return { ok: false, error: "update_required", message: noteUpdateRequired(reply.body).message };
  }
  if (reply.status === 503 && notePaused(reply.body)) {
    return { ok: false, error: "paused", message: reply.message ?? "Nimbro is paused." };
  }
  return null;
}

/** The server's sentences for the fields of a form, when it sent a map of them. */
export function cleanFields(value: unknown): Record<string, string> | null {
  if (typeof value !== "object" || value === null) return null;
  return Object.fromEntries(Object.entries(value).filter(([, text]) => typeof text === "string"));
}
