// Every failure here is silent: the session then lasts only while the host runs. Nothing yields, so
// a slow save can never land after the sign-out that followed it.
import { readFileSync, rmSync, truncateSync } from "node:fs";
import { safeStorage } from "electron";
import { replaceFile, userDataFile } from "../basics/files";

const tokenFile = () => userDataFile("session.dat");

/** A token that was given up must not come back, though its file may still be there. */
let isGivenUp = false;

/** Without a keyring, Linux "encrypts" with a password that everybody knows. */
const canEncrypt = () =>
  safeStorage.isEncryptionAvailable() &&
  (process.platform !== "linux" || safeStorage.getSelectedStorageBackend() !== "basic_text");

/** Where the token can't be stored, an older one must not stay: it would sign in at the next start. */
export function saveToken(token: string): void {
  try {
    if (canEncrypt()) {
      replaceFile(tokenFile(), safeStorage.encryptString(token));
      isGivenUp = false;
    } else clearToken();
  } catch {
    clearToken();
  }
}

export function loadToken(): string | null {
  if (isGivenUp) return null;
  try {
    // The file first: to ask for encryption can bring up the system's keyring prompt.
    const encrypted = readFileSync(tokenFile());
    return (canEncrypt() && safeStorage.decryptString(encrypted)) || null;
  } catch {
    return null;
  }
}

/** Until the next start, or until somebody signs in. */
export function ignoreToken(): void {
  isGivenUp = true;
}

export function clearToken(): void {
  ignoreToken();
  try {
    rmSync(tokenFile(), { force: true });
  } catch {
    emptyFile();
  }
}

/** For a file that its folder, or a program that reads it, keeps from being deleted. */
function emptyFile(): void {
  try {
    truncateSync(tokenFile());
  } catch {
    // The server refuses a token that was signed out, and the next start deletes it then.
  }
}
