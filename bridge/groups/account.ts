import { ask } from "../operation";
import {
  type AccountDetails,
  accountDetails,
  type SignedInDevice,
  signedInDevice,
} from "../records/Account";
import { count, evenEmpty, ifList, listOf, nothing, shape, text, time } from "../shape";

/** How many other devices were signed out. */
interface SignedOut {
  signedOut: number;
}

const signedOut = evenEmpty(shape<SignedOut>({ signedOut: count }));

/** The account: e-mail, password, devices, deletion. */
export const account = {
  get: ask<[], AccountDetails>(accountDetails),
  changePassword: ask<
    [currentPassword: string, newPassword: string, signOutOthers: boolean],
    SignedOut
  >(signedOut),
  /** When it succeeds, the session has ended before the answer comes. */
  delete: ask<[password: string], { deleteAfter: string }>(shape({ deleteAfter: time })),

  resendVerification: ask<[], null>(nothing),
  changeEmail: ask<[newEmail: string, password: string], { pendingEmail: string }>(
    shape({ pendingEmail: text }),
  ),
  cancelEmailChange: ask<[], null>(nothing),

  sessions: ask<[], { sessions: SignedInDevice[] }>(
    shape({ sessions: ifList(listOf(signedInDevice)) }),
  ),
  signOutDevice: ask<[sessionId: string], null>(nothing),
  signOutOtherDevices: ask<[], SignedOut>(signedOut),
};
