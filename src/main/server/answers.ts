import { isRecord } from "../../../bridge/checks";
import type { ApiFailure, ApiResult } from "../../../bridge/records/ApiResult";

type Asked = Promise<ApiResult<unknown>>;

/** Makes the data of a success from the body, which may be empty. A failure passes as it is. */
export async function fromBody<Data>(
  asked: Asked,
  read: (body: Record<string, unknown>) => Data,
): Promise<ApiResult<Data>> {
  const result = await asked;
  return result.ok ? { ok: true, data: read(isRecord(result.data) ? result.data : {}) } : result;
}

/** Answers with one field of the server's body: null when it is missing. */
export const field = <Data>(name: string, asked: Asked) =>
  fromBody(asked, (body) => (body[name] ?? null) as Data);

/** Answers only whether it worked. */
export const nothing = (asked: Asked) => fromBody(asked, () => null);

/** For input that a person can put right; anything else is `REFUSED`. */
export const invalid = (message: string): ApiFailure => ({ ok: false, error: "invalid", message });
