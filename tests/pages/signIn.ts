import { onTestFinished, vi } from "vitest";
import { startSession } from "../../pages/foundation/answers/session";
import { aUser } from "../records";

/** What the shell gives to the main screen of somebody who is signed in. */
export const aSession = (user = aUser()) => ({
  user,
  onSessionExpired: vi.fn(),
  onUserChange: vi.fn(),
  onLogout: vi.fn(),
  onAccountDeleted: vi.fn(),
});

/** Whose session it is until its end, or that of the test. */
export function signIn(user = aUser()) {
  const session = aSession(user);
  const end = startSession(session);
  onTestFinished(end);
  return { ...session, end };
}
