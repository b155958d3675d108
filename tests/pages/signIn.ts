import { onTestFinished, vi } from "vitest";
import { startSession } from "../../pages/foundation/session";
import { aUser } from "../records";

/** Whose session it is until its end, or that of the test. */
export function signIn(user = aUser()) {
  const session = { user, onSessionExpired: vi.fn(), onUserChange: vi.fn() };
  const end = startSession(session);
  onTestFinished(end);
  return { ...session, end };
}
