import { isRecord } from "../../../bridge/checks";
import type { ApiFailure, ApiResult } from "../../../bridge/records/ApiResult";

/** Answers with one field of the server's body: null when it is missing. A failure passes as it is. */
export async function field(
  name: string,
  asked: Promise<ApiResult<unknown>>,
): Promise<ApiResult<unknown>> {
  const result = await asked;
  if (!result.ok) return result;
  return { ok: true, data: isRecord(result.data) ? (result.data[name] ?? null) : null };
}

/** For input that a person can put right; anything else is `REFUSED`. */
export const invalid = (message: string): ApiFailure => ({ ok: false, error: "invalid", message });
