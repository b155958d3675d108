import { ask } from "../operation";
import type { AccountDetails, SignedInDevice } from "../records/Account";

/** How many other devices were signed out. */
interface SignedOut {
  signedOut: number;
}

/** The account: e-mail, password, devices, deletion. */
export const account = {
  get: ask<[], AccountDetails>(),
  changePassword: ask<
    [currentPassword: string, newPassword: string, signOutOthers: boolean],
    SignedOut
  >(),
  /** When it succeeds, the session has ended before the answer comes. */
  delete: ask<[password: string], { deleteAfter: string | null }>(),

  resendVerification: ask<[], null>(),
  changeEmail: ask<[newEmail: string, password: string], { pendingEmail: string | null }>(),
  cancelEmailChange: ask<[], null>(),

  sessions: ask<[], { sessions: SignedInDevice[] }>(),
  signOutDevice: ask<[sessionId: string], null>(),
  signOutOtherDevices: ask<[], SignedOut>(),
};
