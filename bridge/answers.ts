import { type ApiResult, UNREADABLE } from "./records/ApiResult";
import { type Reader, UNFIT } from "./shape";

/** An answer whose data nobody has looked at, read once. Data that does not fit is a failure. */
export function readAnswer<Data>(read: Reader<Data>, answer: ApiResult<unknown>): ApiResult<Data> {
  if (!answer.ok) return answer;
  const data = read(answer.data);
  return data === UNFIT ? UNREADABLE : { ok: true, data };
}

/** The same for a call that is on its way: `readAs(quietHours, nimbro.tools.request("GET", path))`. */
export const readAs = async <Data>(read: Reader<Data>, call: Promise<ApiResult<unknown>>) =>
  readAnswer(read, await call);
