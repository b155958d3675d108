/*
 * Checks what a page passes for its account, makes the matching request and reads the answer into
 * a known shape. An argument that fails its check gives `REFUSED`, and no request is made.
 * Deleting the account is the one operation that also acts on this side: when it succeeds, it
 * closes the socket and ends the local session.
 */
import { readAs } from "../../../bridge/answers";
import { isBoolean, isShortText, isText, isUserId } from "../../../bridge/checks";
import type { account } from "../../../bridge/groups/account";
import { accountDetails, signedInDevice } from "../../../bridge/records/Account";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { count, evenEmpty, ifList, listOf, orNull, shape, text, time } from "../../../bridge/shape";
import { disconnectRealtime } from "../realtime/socket";
import { done } from "../server/answers";
import { request } from "../server/request";
import { endSessionLocally, getSessionToken } from "../session/token";
import type { HostSide } from "./frame";

const isPassword = (value: unknown) => isShortText(value, 128);

/**
 * "a@b" is just long enough with its 3 characters; "a@" is not.
 */
const isEmail = (value: unknown): value is string =>
  isText(value, 254) && value.length >= 3 && value.includes("@");

const devices = shape({ sessions: ifList(listOf(signedInDevice)) });
/**
 * A change has been made once the server accepts it, so `evenEmpty` keeps a missing or unfit body
 * from turning it into a failure. `devices` goes without, since a question needs its answer.
 */
const signedOut = evenEmpty(shape({ signedOut: count }));
const emailChange = evenEmpty(shape({ pendingEmail: orNull(text) }));
const deletion = evenEmpty(shape({ deleteAfter: orNull(time) }));

async function deleteAccount(password: string) {
  // Noted before the request, as the session can change during the wait below.
  const token = getSessionToken();
  const result = await readAs(deletion, request("POST", "/account/delete", { password }));
  // Somebody else may have signed in while the answer was on its way.
  if (result.ok && getSessionToken() === token) {
    disconnectRealtime();
    endSessionLocally();
  }
  return result;
}

export const accountHandlers: HostSide<typeof account> = {
  get: () => readAs(accountDetails, request("GET", "/account")),
  changePassword: (currentPassword, newPassword, signOutOthers) =>
    isPassword(currentPassword) && isPassword(newPassword) && isBoolean(signOutOthers)
      ? readAs(
          signedOut,
          request("POST", "/account/password", { currentPassword, newPassword, signOutOthers }),
        )
      : REFUSED,
  // The check comes first, so a refused password never gets as far as the session.
  delete: (password) => (isPassword(password) ? deleteAccount(password) : REFUSED),

  resendVerification: () => done(request("POST", "/account/email/verify", {})),
  // The address is checked as it was typed and trimmed only for the request.
  changeEmail: (newEmail, password) =>
    isEmail(newEmail) && isPassword(password)
      ? readAs(
          emailChange,
          request("POST", "/account/email", { newEmail: newEmail.trim(), password }),
        )
      : REFUSED,
  cancelEmailChange: () => done(request("DELETE", "/account/email/pending")),

  sessions: () => readAs(devices, request("GET", "/account/sessions")),
  // The id becomes part of the path, so it is checked before the path is built. The same path
  // without an id signs out all other devices.
  signOutDevice: (id) =>
    isUserId(id) ? done(request("DELETE", `/account/sessions/${id}`)) : REFUSED,
  signOutOtherDevices: () => readAs(signedOut, request("DELETE", "/account/sessions")),
};
