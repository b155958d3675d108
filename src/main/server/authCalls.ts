// What the ways in share. They carry no token, so they don't go through `request`.
import { type SignedInUser, signedInUser } from "../../../bridge/records/User";
import { orNull } from "../../../bridge/shape";
import { beginSession } from "../session/token";
import { API_URL } from "./address";
import { type Reply, send, textOf, VERSION_HEADER } from "./http";

const TIMEOUT_MS = 15_000;

export const postAuth = (path: string, json: object, timeoutMs = TIMEOUT_MS) =>
  send(API_URL + path, { method: "POST", headers: VERSION_HEADER, json, timeoutMs });

export const cleanSignedInUser = orNull(signedInUser);

/** When the reply grants a session: begins it, and gives its user. */
export function acceptSession({ ok, body }: Reply, keepSignedIn: boolean): SignedInUser | null {
  const token = textOf(body.token);
  const user = cleanSignedInUser(body.user);
  if (!ok || !token || !user) return null;
  beginSession(token, user.id, keepSignedIn);
  return user;
}
