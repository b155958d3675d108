/*
 * Signs a user in with a password, and with a code where the server asks for a second step, and
 * sends for a new password. `login` and `loginCode` both end in `signInAnswer`, which looks for an
 * accepted session, then for a two-step challenge, and leaves the rest to `failureOf`. They share
 * `pendingKeep`: `login` has to run first, because `loginCode` sends only the challenge and the
 * code. `loginResend` and `forgotPassword` turn their replies into results of their own.
 */
import { type ApiResult, SERVER_ERROR } from "../../../bridge/records/ApiResult";
import {
  type ForgotPasswordResult,
  type LoginRequest,
  type SignInFailure,
  type SignInResult,
  type TwoStepChallenge,
  type TwoStepMethod,
  twoStepChallenge,
} from "../../../bridge/records/SignIn";
import { orNull } from "../../../bridge/shape";
import { DEVICE_NAME } from "../session/deviceName";
import { API_URL } from "./address";
import { acceptSession, postAuth } from "./authCalls";
import { NO_REPLY, noteAppRefusal, TRY_AGAIN, UNREACHABLE } from "./failures";
import { type Reply, send, textOf } from "./http";

const FORGOT_TIMEOUT_MS = 10_000;

/** The choice made with the newest password; the code that follows carries none of its own. */
let pendingKeep = false;

export async function login(request: LoginRequest): Promise<SignInResult> {
  const { identifier, password, keepSignedIn, restore } = request;
  // Set before the request goes out, so it is in place whatever the answer is. `login` itself goes
  // on with its own `keepSignedIn`, which a second login started meanwhile can't change.
  pendingKeep = keepSignedIn;
  const reply = await postAuth("/auth/login", {
    identifier,
    password,
    keepSignedIn,
    restore,
    deviceName: DEVICE_NAME,
    twoStepAware: true,
  });
  return signInAnswer(reply, keepSignedIn);
}

export async function loginCode(challenge: string, code: string): Promise<SignInResult> {
  return signInAnswer(await postAuth("/auth/login/code", { challenge, code }), pendingKeep);
}

export async function loginResend(
  challenge: string,
  method?: TwoStepMethod,
): Promise<ApiResult<TwoStepChallenge, string>> {
  const reply = await postAuth("/auth/login/resend", { challenge, method });
  if (!reply) return NO_REPLY;
  const twoStep = challengeIn(reply);
  if (twoStep) return { ok: true, data: twoStep };
  // A failed reply lands here even if its body has a `twoStep`, and so does a successful one whose
  // challenge doesn't fit. The server's own error word is kept when it is text.
  return {
    ok: false,
    error: textOf(reply.body.error) ?? "invalid",
    message: reply.message ?? TRY_AGAIN,
  };
}

export async function forgotPassword(identifier: string): Promise<ForgotPasswordResult> {
  const reply = await send(`${API_URL}/auth/forgot-password`, {
    method: "POST",
    json: { identifier },
    timeoutMs: FORGOT_TIMEOUT_MS,
  });
  if (!reply) return { ok: false, message: UNREACHABLE };
  if (reply.ok) return { ok: true };
  if (reply.status === 400) return { ok: false, message: "Enter your username or email." };
  // What is left after this line is a 429, the one status whose own message from the server is
  // shown.
  if (reply.status !== 429) return { ok: false, message: SERVER_ERROR };
  return {
    ok: false,
    message: reply.message ?? "Too many tries. Wait a few minutes and try again.",
  };
}

const cleanChallenge = orNull(twoStepChallenge);
const challengeIn = ({ ok, body }: Reply) => (ok ? cleanChallenge(body.twoStep) : null);

function signInAnswer(reply: Reply | null, keepSignedIn: boolean): SignInResult {
  if (!reply) return { ok: false, reason: "unreachable", message: UNREACHABLE };
  // The session is tried before the challenge, so a reply that yields a user is never taken for a
  // second step.
  const user = acceptSession(reply, keepSignedIn);
  if (user) return { ok: true, user };
  const twoStep = challengeIn(reply);
  // A challenge counts as not signed in yet: `ok` is false and the message is empty, so callers
  // have to look at the reason.
  return twoStep ? { ok: false, reason: "two_step", message: "", twoStep } : failureOf(reply);
}

/**
 * The two reasons left out come with a field of their own, `twoStep` or `deleteAfter`, which the
 * helper `failure` couldn't fill.
 */
type PlainReason = Exclude<SignInFailure["reason"], "two_step" | "deletion_scheduled">;

/** The first rule that fits decides. */
function failureOf(reply: Reply): SignInFailure {
  const { status, message } = reply;
  const { error, deleteAfter } = reply.body;
  const failure = (reason: PlainReason, otherwise: string): SignInFailure => ({
    ok: false,
    reason,
    message: message ?? otherwise,
  });

  // The error word goes before the status: a 401 with "wrong_code" speaks of the code, where a
  // plain 401 further down speaks of the password.
  if (error === "wrong_code") return failure("wrong_code", "That code isn't right.");
  if (status === 410 || error === "expired") {
    return failure("code_expired", "That took too long. Sign in again.");
  }
  // Without a message a 502 isn't decided here and can fall through to the general answer at the
  // end.
  if (status === 502 && message) return { ok: false, reason: "server_error", message };

  const refusal = noteAppRefusal(reply);
  if (refusal) {
    // A pause has no reason of its own here. It is told as "server_error", but with the message of
    // the refusal.
    const reason = refusal.error === "paused" ? "server_error" : refusal.error;
    return { ok: false, reason, message: refusal.message };
  }
  // Without a `deleteAfter` that is text, this 403 ends as a plain "server_error".
  if (status === 403 && error === "deletion_scheduled" && typeof deleteAfter === "string") {
    return { ok: false, reason: error, message: "This account is set to be deleted.", deleteAfter };
  }
  if (status === 400) return failure("invalid", "Check your details.");
  if (status === 401) return failure("wrong_details", "That username or password isn't right.");
  if (status === 429) {
    return failure(
      "too_many_requests",
      "Too many login attempts. Wait a few minutes and try again.",
    );
  }
  return { ok: false, reason: "server_error", message: SERVER_ERROR };
}
