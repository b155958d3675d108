// What the codes of invites lead to, as far as this session has asked.
import type { InvitePreview } from "../../../../bridge/records/constellations/Joining";
import { answerOf, perSession, sessionStore } from "../../../foundation/answers/session";
import { api } from "../../basics/client";

const KEPT_MS = 5 * 60_000;

export type InviteLookup =
  | { ok: true; preview: InvitePreview }
  /** Only a dead link says so. Of whatever else went wrong, nothing shows. */
  | { ok: false; hide: boolean };

/** The newest answer for each code. */
export const useLookups = sessionStore((): ReadonlyMap<string, InviteLookup> => new Map());

/** When each code was asked for last. */
const askedAt = perSession(() => new Map<string, number>());

/** Asks for a code that was not asked for lately, or, if `fresh`, for any. */
export async function lookUp(code: string, fresh = false): Promise<void> {
  const asked = askedAt();
  const now = performance.now();
  if (!fresh && now - (asked.get(code) ?? Number.NEGATIVE_INFINITY) < KEPT_MS) return;
  asked.set(code, now);
  const answer = await answerOf(api.linkPreview(code));
  if (!answer || asked.get(code) !== now) return;
  const lookup: InviteLookup = answer.ok
    ? { ok: true, preview: answer.data }
    : { ok: false, hide: answer.error !== "not_found" };
  useLookups.setState(new Map(useLookups.getState()).set(code, lookup), true);
}
