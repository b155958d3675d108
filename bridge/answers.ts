import { type ApiResult, UNREADABLE } from "./records/ApiResult";
import type { ProxyRequest } from "./records/ProxyRequest";
import { type Reader, UNFIT } from "./shape";

/**
 * Reads an answer whose data nobody has looked at: `readAs(friendLists, request("GET", "/friends"))`.
 * Data that does not fit is a failure.
 */
export async function readAs<Data>(
  read: Reader<Data>,
  asked: Promise<ApiResult<unknown>>,
): Promise<ApiResult<Data>> {
  const answer = await asked;
  if (!answer.ok) return answer;
  const data = read(answer.data);
  return data === UNFIT ? UNREADABLE : { ok: true, data };
}

/** The same for a call that a page words itself: `requestAs(quietHours, nimbro.tools.request, "GET", path)`. */
export async function requestAs<Data, Call extends ProxyRequest>(
  read: Reader<Data>,
  request: (...call: Call) => Promise<ApiResult<unknown>>,
  ...call: Call
): Promise<ApiResult<Data>> {
  const answer = await readAs(read, request(...call));
  // Without the query, which may hold what somebody typed.
  if (answer === UNREADABLE) console.error("Unreadable answer:", call[0], call[1].split("?")[0]);
  return answer;
}
