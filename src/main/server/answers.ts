import { readAs } from "../../../bridge/answers";
import { isRecord } from "../../../bridge/checks";
import type { ApiFailure, ApiResult } from "../../../bridge/records/ApiResult";
import { nothing, type Reader } from "../../../bridge/shape";

/** Reads one field of the server's body, which is the whole answer. */
export const field = <Data>(
  name: string,
  read: Reader<Data>,
  asked: Promise<ApiResult<unknown>>,
): Promise<ApiResult<Data>> =>
  readAs((body) => read(isRecord(body) ? body[name] : undefined), asked);

/** For a call whose answer says nothing beyond that it worked. */
export const done = (asked: Promise<ApiResult<unknown>>) => readAs(nothing, asked);

/** For input that a person can put right; anything else is `REFUSED`. */
export const invalid = (message: string): ApiFailure => ({ ok: false, error: "invalid", message });
