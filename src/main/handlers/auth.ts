/*
 * Checks the arguments of sign-in, registration and session calls before passing them to the
 * server functions, and answers with the operation's own `refused` value when a check fails. Calls
 * that can end in a signed-in session run inside `thenGoLive`, which is handed in by whoever
 * builds the handlers. Restoring, setting aside and logging out each drop the realtime connection
 * before they touch the session.
 */
import { isOneOf, isRecord, isText, isTextLike } from "../../../bridge/checks";
import { isLinkCode } from "../../../bridge/friendLinks";
import { auth } from "../../../bridge/groups/auth";
import type { RegisterRequest } from "../../../bridge/records/Registration";
import type { LoginRequest } from "../../../bridge/records/SignIn";
import type { thenGoLive } from "../realtime/goLive";
import { disconnectRealtime } from "../realtime/socket";
import { logout, me, restore } from "../server/currentSession";
import { forgotPassword, login, loginCode, loginResend } from "../server/passwordSignIn";
import { qrPoll, qrStart } from "../server/qrSignIn";
import { checkUsername, friendLinkInfo, signupMode } from "../server/questions";
import { register } from "../server/registration";
import { setSessionAside } from "../session/token";
import type { HostSide } from "./frame";

export interface AuthNeeds {
  thenGoLive: typeof thenGoLive;
}

const isChallenge = (value: unknown) => isTextLike(value, /^[\w-]{32}$/);
const isQrId = (value: unknown) => isTextLike(value, /^[\w-]{22}$/);

/**
 * Optional means absent: `restore` may be missing, but a null there makes the whole request fail.
 */
const isLoginRequest = (value: unknown): value is LoginRequest =>
  isRecord(value) &&
  isText(value.identifier, 254) &&
  isText(value.password, 128) &&
  typeof value.keepSignedIn === "boolean" &&
  (value.restore === undefined || typeof value.restore === "boolean");

/**
 * The numbers are upper bounds on length, and `acceptTerms` is checked only for being a boolean,
 * so a false one still goes to the server.
 */
const isRegisterRequest = (value: unknown): value is RegisterRequest =>
  isRecord(value) &&
  isText(value.email, 254) &&
  isText(value.username, 40) &&
  isText(value.displayName, 64) &&
  isText(value.password, 128) &&
  isText(value.birthday, 10) &&
  typeof value.acceptTerms === "boolean" &&
  (value.inviteCode === undefined || isText(value.inviteCode, 20)) &&
  (value.friendLink === undefined || isText(value.friendLink, 40));

export const authHandlers = ({ thenGoLive }: AuthNeeds): HostSide<typeof auth> => ({
  login: (request) => (isLoginRequest(request) ? thenGoLive(login(request)) : auth.login.refused),
  loginCode: (challenge, code) =>
    isChallenge(challenge) && isText(code, 20)
      ? thenGoLive(loginCode(challenge, code))
      : auth.loginCode.refused,
  // A method other than "sms" or "email" doesn't refuse the call; it is dropped, and `loginResend`
  // gets undefined.
  loginResend: (challenge, method) =>
    isChallenge(challenge)
      ? loginResend(challenge, isOneOf(method, ["sms", "email"]) ? method : undefined)
      : auth.loginResend.refused,

  // Only a literal false turns this off, so a missing or odd argument counts as true.
  qrStart: (keepSignedIn) => qrStart(keepSignedIn !== false),
  qrPoll: (id, secret) =>
    isQrId(id) && isText(secret, 100) ? thenGoLive(qrPoll(id, secret)) : auth.qrPoll.refused,

  register: (request) =>
    isRegisterRequest(request) ? thenGoLive(register(request)) : auth.register.refused,
  checkUsername: (username) =>
    isText(username, 40) ? checkUsername(username) : auth.checkUsername.refused,
  signupMode,
  friendLinkInfo: (code) => (isLinkCode(code) ? friendLinkInfo(code) : auth.friendLinkInfo.refused),

  // Length is measured before trimming, and text of nothing but spaces is refused.
  forgotPassword: (identifier) =>
    isText(identifier, 254) && identifier.trim()
      ? forgotPassword(identifier.trim())
      : auth.forgotPassword.refused,

  async restore() {
    // The page starts anew. Should it end up on the sign-in screen, nobody may stay online behind it.
    disconnectRealtime();
    const answer = await thenGoLive(restore());
    // An empty answer is passed on as it is; otherwise the page gets the bare user or the bare
    // error, not the object around it.
    return answer && ("user" in answer ? answer.user : answer.error);
  },
  setAside() {
    disconnectRealtime();
    setSessionAside();
  },
  me,
  logout() {
    disconnectRealtime();
    return logout();
  },
});
