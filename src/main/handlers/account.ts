import { isBoolean, isShortText, isText, isUserId } from "../../../bridge/checks";
import type { account } from "../../../bridge/groups/account";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { disconnectRealtime } from "../realtime/socket";
import { request } from "../server/request";
import { endSessionLocally, getSessionToken } from "../session/token";
import type { HostSide } from "./frame";

const isPassword = (value: unknown) => isShortText(value, 128);

const isEmail = (value: unknown): value is string =>
  isText(value, 254) && value.length >= 3 && value.includes("@");

async function deleteAccount(password: string) {
  const token = getSessionToken();
  const result = await request("POST", "/account/delete", { password });
  // Somebody else may have signed in while the answer was on its way.
  if (result.ok && getSessionToken() === token) {
    disconnectRealtime();
    endSessionLocally();
  }
  return result;
}

export const accountHandlers: HostSide<typeof account> = {
  get: () => request("GET", "/account"),
  changePassword: (currentPassword, newPassword, signOutOthers) =>
    isPassword(currentPassword) && isPassword(newPassword) && isBoolean(signOutOthers)
      ? request("POST", "/account/password", { currentPassword, newPassword, signOutOthers })
      : REFUSED,
  delete: (password) => (isPassword(password) ? deleteAccount(password) : REFUSED),

  resendVerification: () => request("POST", "/account/email/verify", {}),
  changeEmail: (newEmail, password) =>
    isEmail(newEmail) && isPassword(password)
      ? request("POST", "/account/email", { newEmail: newEmail.trim(), password })
      : REFUSED,
  cancelEmailChange: () => request("DELETE", "/account/email/pending"),

  sessions: () => request("GET", "/account/sessions"),
  signOutDevice: (id) => (isUserId(id) ? request("DELETE", `/account/sessions/${id}`) : REFUSED),
  signOutOtherDevices: () => request("DELETE", "/account/sessions"),
};
