import { ask } from "../operation";
import type { AccountDetails, SignedInDevice } from "../records/Account";

/** The account: e-mail, password, devices, deletion. */
export const account = {
  get: ask<[], AccountDetails>(),
  changePassword: ask<
    [currentPassword: string, newPassword: string, signOutOthers: boolean],
    { signedOut: number }
  >(),
  /** When it succeeds, the session has ended before the answer comes. */
  delete: ask<[password: string], { deleteAfter: string }>(),

  resendVerification: ask<[], unknown>(),
  changeEmail: ask<[newEmail: string, password: string], { pendingEmail: string }>(),
  cancelEmailChange: ask<[], unknown>(),

  sessions: ask<[], { sessions: SignedInDevice[] }>(),
  signOutDevice: ask<[sessionId: string], unknown>(),
  signOutOtherDevices: ask<[], { signedOut: number }>(),
};
