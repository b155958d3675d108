import {
  type ApiError,
  type ApiFailure,
  type ApiResult,
  SERVER_ERROR,
} from "../../../bridge/records/ApiResult";
import { forward } from "../basics/events";
import { endSessionLocally, getSessionToken } from "../session/token";
import { API_URL } from "./address";
import { cleanFields, NO_REPLY, noteAppRefusal } from "./failures";
import { bearer, type Method, type Reply, send, type Upload, VERSION_HEADER } from "./http";
import { upgradeEvents } from "./upgradeEvents";

const TIMEOUT_MS = 10_000;
/** Enough for a video of 64 MB on a slow line. */
const UPLOAD_TIMEOUT_MS = 180_000;

export const UNAUTHORIZED: ApiFailure = {
  ok: false,
  error: "unauthorized",
  message: "Please log in again.",
};

const ERROR_WORDS = new Map<number, ApiError>([
  [400, "invalid"],
  [403, "forbidden"],
  [404, "not_found"],
  [409, "conflict"],
  [413, "invalid"],
  [429, "too_many_requests"],
]);

let stopRealtime: (() => void) | null = null;

/** Names what closes the realtime socket when a call meets a pause or the end of the session. */
export function onServiceLost(disconnect: () => void): void {
  stopRealtime = disconnect;
}

/** For a 401. It comes too late to mean anything when another session has begun since the call. */
export function endRefusedSession(usedToken: string): void {
  if (getSessionToken() !== usedToken) return;
  stopRealtime?.();
  endSessionLocally();
  // The answer tells only whoever has asked, which may be another window or nobody.
  forward({ type: "session:expired" });
}

/**
 * Calls the server as the signed-in user, once. `path` comes with its parts encoded. What a success
 * carries has been read by nobody yet.
 */
export async function request(
  method: Method,
  path: string,
  body?: unknown,
  upload?: Upload,
): Promise<ApiResult<unknown>> {
  const token = getSessionToken();
  if (!token) return UNAUTHORIZED;

  const reply = await send(API_URL + path, {
    method,
    headers: { ...bearer(token), ...VERSION_HEADER },
    json: body,
    upload,
    timeoutMs: upload ? UPLOAD_TIMEOUT_MS : TIMEOUT_MS,
  });
  if (!reply) return NO_REPLY;
  if (reply.status === 204) return { ok: true, data: null };
  if (reply.ok && reply.value) return { ok: true, data: upgradeEvents(reply.value) };
  if (reply.status === 401) {
    endRefusedSession(token);
    return UNAUTHORIZED;
  }

  const refusal = noteAppRefusal(reply);
  if (refusal?.error === "paused") stopRealtime?.();
  return refusal ?? failureOf(reply);
}

function failureOf({ status, body, message }: Reply): ApiFailure {
  const fields = cleanFields(body.fields);
  return {
    ok: false,
    error: ERROR_WORDS.get(status) ?? "server_error",
    message: message ?? Object.values(fields ?? {})[0] ?? SERVER_ERROR,
    ...(fields && { fields }),
  };
}
