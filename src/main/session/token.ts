import { clearToken, saveToken } from "./tokenFile";

/** Goes to the server and, encrypted, into its file; never to a page or a log. */
let sessionToken: string | null = null;

export const getSessionToken = (): string | null => sessionToken;

/** Takes the token of a new sign-in, in place of whatever was held or stored before. */
export function beginSession(token: string, keepSignedIn: boolean): void {
  sessionToken = token;
  if (keepSignedIn) saveToken(token);
  else clearToken();
}

/** Takes up an earlier session again, and leaves the file as it is. */
export function resumeSession(token: string): void {
  sessionToken = token;
}

/** The server is not told. */
export function endSessionLocally(): void {
  sessionToken = null;
  clearToken();
}
