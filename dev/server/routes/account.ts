import { flag, text } from "../http/fields";
import type { Route } from "../http/route";
import { api, form } from "../http/signedIn";
import {
  accountOf,
  changeAccount,
  changeEmail,
  changePassword,
  deleteAccount,
  resendConfirmLink,
  signedInDevices,
  signOutDevice,
  signOutOthers,
} from "../world/account";

const password = text(128);

/** Password, e-mail address, devices and deletion. */
export const account: Route[] = [
  api("GET /account", ({ me }) => accountOf(me)),
  form(
    "POST /account/password",
    { currentPassword: password, newPassword: password, signOutOthers: flag },
    ({ world, me, session, body }) => {
      changePassword(me, body.currentPassword, body.newPassword);
      return { signedOut: body.signOutOthers ? signOutOthers(world, session) : 0 };
    },
  ),
  form("POST /account/delete", { password }, ({ world, session, body }) => ({
    deleteAfter: deleteAccount(world, session, body.password),
  })),
  api("POST /account/email/verify", ({ world, me }) => resendConfirmLink(world, me)),
  form("POST /account/email", { newEmail: text(254), password }, ({ world, me, body }) =>
    changeEmail(world, me, body.newEmail, body.password),
  ),
  api("DELETE /account/email/pending", ({ world, me }) =>
    changeAccount(world, me, { pendingEmail: null }),
  ),
  api("GET /account/sessions", ({ world, session }) => ({
    sessions: signedInDevices(world, session),
  })),
  api("DELETE /account/sessions/:id", ({ world, me, params }) =>
    signOutDevice(world, me, params.id),
  ),
  api("DELETE /account/sessions", ({ world, session }) => ({
    signedOut: signOutOthers(world, session),
  })),
];
