/*
 * Covers signing in with a password, the code that may follow it, asking for a new code, and a
 * forgotten password. The tests check both directions: what the server is sent, and which reason
 * and sentence the page gets back. Where a session begins, they also check whether the token was
 * stored, as that depends on the choice to stay signed in.
 */
import { expect, test } from "vitest";
import { startSession } from "../../../tests/host/session";
import { aUser } from "../../../tests/records";
import { DEVICE_NAME } from "../session/deviceName";

const OUR_FAULT = "Something went wrong on our end. Try again in a moment.";
const CHALLENGE = "c".repeat(32);
/**
 * The password is empty because most tests that use these details fix the server's answer; the
 * others put in the real one.
 */
const DETAILS = { identifier: "ada", password: "", keepSignedIn: true };

test.each([true, false])("a password signs in and goes live (stay: %s)", async (keepSignedIn) => {
  const { server, ada, host, auth, connected } = await startSession();
  // An older stored token has to go in both cases: it is replaced when the user stays, and removed
  // when not.
  host.saveToken("older");
  const details = { identifier: "ada", password: ada.password, keepSignedIn, restore: true };

  // What a page adds must not get through: "admin" is dropped and the forged device name gives way
  // to the real one.
  const result = await auth.login({ ...details, admin: true, deviceName: "Forged" });
  const [token] = server.tokensOf(ada);
  expect(result).toEqual({ ok: true, user: server.userOf(ada) });
  expect(server.requests[0]?.body).toEqual({
    ...details,
    deviceName: DEVICE_NAME,
    twoStepAware: true,
  });
  expect([host.getSessionToken(), host.loadToken()]).toEqual([token, keepSignedIn ? token : null]);
  await connected();
});

test.each([true, false])(
  "a code follows the newest password's choice (%s)",
  async (keepSignedIn) => {
    const { server, ada, host, auth, connected } = await startSession();
    ada.twoStep = { methods: ["sms", "email"] };
    // The first sign-in makes the opposite choice. If the host kept that one, the token would end
    // up stored when it should not be, or the other way round.
    await auth.login({ ...DETAILS, password: ada.password, keepSignedIn: !keepSignedIn });
    const first = await auth.login({ ...DETAILS, password: ada.password, keepSignedIn });
    expect(first).toMatchObject({ ok: false, reason: "two_step", message: "" });

    const resent = await auth.loginResend("twoStep" in first && first.twoStep.challenge, "email");
    expect(resent).toMatchObject({ ok: true, data: { method: "email" } });
    // The new code belongs to the challenge that came with it, so the one from the resend is used
    // and not the first.
    const result = await auth.loginCode(resent.ok && resent.data.challenge, server.codeSentTo(ada));
    expect(result).toEqual({ ok: true, user: server.userOf(ada) });
    expect(host.loadToken() !== null).toBe(keepSignedIn);
    await connected();
  },
);

// A token alone doesn't sign anyone in; a proper user and a 2xx status have to come with it. The
// status mostly picks the reason, but the server's error word can overrule it, as "expired" does
// on a 400. The server's sentence is shown for a 502 but not for a 500, and one that isn't text,
// as in the 401 row, gives way to our own. A 426 without its error word and a scheduled deletion
// without a date both end as a plain server error.
test.each<[number, unknown, string, string]>([
  [200, { token: "t" }, "server_error", OUR_FAULT],
  [200, { token: "t", user: {}, twoStep: {} }, "server_error", OUR_FAULT],
  [500, { token: "t", user: aUser(), message: "Stack trace" }, "server_error", OUR_FAULT],
  [410, { error: "wrong_code" }, "wrong_code", "That code isn't right."],
  [410, undefined, "code_expired", "That took too long. Sign in again."],
  [400, { error: "expired", message: "Too late." }, "code_expired", "Too late."],
  [502, { message: "No texts today." }, "server_error", "No texts today."],
  [426, { error: "update_required", message: "Too old." }, "update_required", "Too old."],
  [426, {}, "server_error", OUR_FAULT],
  [503, { error: "paused" }, "server_error", "Nimbro is paused."],
  [403, { error: "deletion_scheduled" }, "server_error", OUR_FAULT],
  [400, {}, "invalid", "Check your details."],
  [401, { message: ["no text"] }, "wrong_details", "That username or password isn't right."],
  [429, {}, "too_many_requests", "Too many login attempts. Wait a few minutes and try again."],
])("a sign-in that meets %i with %j fails as %s", async (status, body, reason, message) => {
  const { server, host, auth } = await startSession();
  server.answer("*", status, body);
  expect(await auth.login(DETAILS)).toEqual({ ok: false, reason, message });
  // Matters most for the rows whose body holds a token.
  expect(host.getSessionToken()).toBeNull();
});

test("an account that is set to be deleted answers its date", async () => {
  const { ada, auth } = await startSession();
  ada.deleteAfter = "2031-01-01T00:00:00Z";
  expect(await auth.login({ ...DETAILS, password: ada.password })).toEqual({
    ok: false,
    reason: "deletion_scheduled",
    message: "This account is set to be deleted.",
    deleteAfter: ada.deleteAfter,
  });
});

// Both answers are used up in order: the paused 503 goes to the call with "pigeon", the 200 to the
// one without a method. That 200 is still a failure, as it brings no new challenge, and its error
// 5 is no text.
test("a new code fails with the server's own word, and an unknown method is left out", async () => {
  const { server, auth, events } = await startSession();
  server.answerOnce("*", 503, { error: "paused", message: "Later." });
  server.answerOnce("*", 200, { error: 5 });

  expect([await auth.loginResend(CHALLENGE, "pigeon"), await auth.loginResend(CHALLENGE)]).toEqual([
    { ok: false, error: "paused", message: "Later." },
    { ok: false, error: "invalid", message: "Something went wrong. Try again." },
  ]);
  // Only the challenge was sent, without "pigeon". The empty event list shows that a pause met
  // here is told to the caller alone.
  expect([server.requests[0]?.body, events]).toEqual([{ challenge: CHALLENGE }, []]);
});

// The server sends the same sentence each time, but only the 429 passes it on; the 400 and the 500
// answer with fixed ones.
test.each([
  [204, { ok: true }],
  [400, { ok: false, message: "Enter your username or email." }],
  [429, { ok: false, message: "The server's words." }],
  [500, { ok: false, message: OUR_FAULT }],
])("a forgotten password is sent trimmed, and %i answers %j", async (status, result) => {
  const { server, auth } = await startSession();
  server.answer("POST /auth/forgot-password", status, { message: "The server's words." });
  expect(await auth.forgotPassword(" ada ")).toEqual(result);
  expect(server.requests[0]?.body).toEqual({ identifier: "ada" });
});
