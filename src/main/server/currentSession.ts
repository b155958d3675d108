import { type SignedInUser, signedInUser } from "../../../bridge/records/User";
import { endSessionLocally, getSessionToken, resumeSession, sessionUserId } from "../session/token";
import { clearToken, loadToken } from "../session/tokenFile";
import { API_URL } from "./address";
import { field } from "./answers";
import { cleanSignedInUser } from "./authCalls";
import { bearer, send, VERSION_HEADER } from "./http";
import { getPaused, notePaused } from "./pause";
import { endRefusedSession, request } from "./request";
import { getUpdateRequired, noteUpdateRequired } from "./updateRequired";

const RESTORE_TIMEOUT_MS = 10_000;
const LOGOUT_TIMEOUT_MS = 5_000;

/** The held one first: a page that reloads must not sign out those who chose not to be stored. */
const knownToken = () => getSessionToken() ?? loadToken();

const UNANSWERED = { error: "unreachable" } as const;

/** Only a 401 gives the token up. After any other failure the next restore tries again. */
export async function restore(): Promise<{ user: SignedInUser } | typeof UNANSWERED | null> {
  const token = knownToken();
  if (!token) return null;
  // The server turns everybody away, and each refusal puts off the next look for a pause's end.
  if (getPaused() || getUpdateRequired()) return UNANSWERED;

  const reply = await send(`${API_URL}/auth/me`, {
    headers: { ...bearer(token), ...VERSION_HEADER },
    timeoutMs: RESTORE_TIMEOUT_MS,
  });
  if (reply?.status === 426) noteUpdateRequired(reply.body);
  if (reply?.status === 503) notePaused(reply.body);

  // Signed out, set aside or signed in anew, while the answer was on its way.
  if (knownToken() !== token) return null;
  if (reply?.status === 401) {
    endRefusedSession(token);
    clearToken();
    return null;
  }

  const user = reply?.ok && cleanSignedInUser(reply.body.user);
  if (!user) return UNANSWERED;
  resumeSession(token, user.id);
  return { user };
}

/** For what may come before any page has asked who is signed in. */
export async function takeUpSession(): Promise<void> {
  if (!sessionUserId()) await restore();
}

export async function me(): Promise<SignedInUser | null> {
  const result = await field("user", signedInUser, request("GET", "/auth/me"));
  return result.ok ? result.data : null;
}

/** The session ends here at once, whether or not the server can be told. */
export async function logout(): Promise<void> {
  const token = getSessionToken();
  endSessionLocally();
  if (!token) return;
  await send(`${API_URL}/auth/logout`, {
    method: "POST",
    headers: bearer(token),
    timeoutMs: LOGOUT_TIMEOUT_MS,
  });
}
