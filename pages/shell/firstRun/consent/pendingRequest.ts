// The request of an outside app, as the web build's bridge leaves it for the main screen.
import { web } from "../../../foundation/platform";

const KEY = "nimbro.oauthRequest";

export function pendingOAuth(): string | null {
  if (!web?.oauth) return null;
  try {
    return sessionStorage.getItem(KEY);
  } catch {
    return null;
  }
}

export function forgetPendingOAuth(): void {
  try {
    sessionStorage.removeItem(KEY);
  } catch {
    // What can't be reached won't be found again either.
  }
}
