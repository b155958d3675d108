import { clearToken, ignoreToken, saveToken } from "./tokenFile";

interface Session {
  /** Goes to the server and, encrypted, into its file; never to a page or a log. */
  token: string;
  userId: string;
}

let session: Session | null = null;

export const getSessionToken = (): string | null => session?.token ?? null;

/** Who is signed in. */
export const sessionUserId = (): string | null => session?.userId ?? null;

/** Null stands for anybody. */
export const isSignedIn = (userId: string | null): boolean =>
  session !== null && (userId ?? session.userId) === session.userId;

interface Watcher {
  /** At once, too, when somebody is signed in already. */
  onBegin?(): void;
  /** Whatever ended it: a sign-out, an expiry, or somebody else who signed in. */
  onEnd?(): void;
}

const watchers = new Set<Watcher>();

/** For what must not outlast a session. A page that loads anew goes on with the same one. */
export function watchSession(watcher: Watcher): () => void {
  watchers.add(watcher);
  if (session) watcher.onBegin?.();
  return () => watchers.delete(watcher);
}

function change(next: Session | null): void {
  if (session?.token === next?.token) return;
  const before = session;
  session = next;
  for (const { onBegin, onEnd } of [...watchers]) {
    if (before) onEnd?.();
    if (next) onBegin?.();
  }
}

/** Takes the token of a new sign-in, in place of whatever was held or stored before. */
export function beginSession(token: string, userId: string, keepSignedIn: boolean): void {
  if (keepSignedIn) saveToken(token);
  else clearToken();
  change({ token, userId });
}

/** Takes up an earlier session again, and leaves the file as it is. */
export const resumeSession = (token: string, userId: string): void => change({ token, userId });

/** Makes room for somebody else, and leaves the file as it is. */
export function setSessionAside(): void {
  ignoreToken();
  change(null);
}

/** The server is not told. */
export function endSessionLocally(): void {
  clearToken();
  change(null);
}
