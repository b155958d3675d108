// What the ways in share. They carry no token, so they don't go through `request`.
import { isRecord } from "../../../bridge/checks";
import type { SignedInUser } from "../../../bridge/records/User";
import { beginSession } from "../session/token";
import { API_URL } from "./address";
import { type Reply, send, textOf, VERSION_HEADER } from "./http";

const TIMEOUT_MS = 15_000;

export const postAuth = (path: string, json: object, timeoutMs = TIMEOUT_MS) =>
  send(API_URL + path, { method: "POST", headers: VERSION_HEADER, json, timeoutMs });

/** An object of the server's that the host does not read, and hands to the page as it came. */
export const asSent = <Shape>(value: unknown): Shape | null =>
  isRecord(value) ? (value as Shape) : null;

/** When the reply grants a session: begins it, and gives its user. */
export function acceptSession({ ok, body }: Reply, keepSignedIn: boolean): SignedInUser | null {
  const token = textOf(body.token);
  const user = asSent<SignedInUser>(body.user);
  if (!ok || !token || !user) return null;
  beginSession(token, keepSignedIn);
  return user;
}
