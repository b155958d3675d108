/*
 * Tries the ways to sign in where they fail: with unfit arguments, without a network, and with
 * server errors. What counts is the form of each answer, whether a request went out, and what
 * becomes of the socket of a session that is already held. The last test also follows a failed
 * restore to a second one that succeeds.
 */
import { expect, test } from "vitest";
import { auth as group } from "../../../bridge/groups/auth";
import { startSession, until } from "../../../tests/host/session";

/**
 * The lengths are exact: 32 characters for a challenge and 22 for a QR id. The refused rows
 * include a challenge one shorter and an id one longer.
 */
const CHALLENGE = "c".repeat(32);
const QR_ID = "q".repeat(22);
/**
 * This form and the next pass the checks as they stand, so a row below that changes one field is
 * refused for that field.
 */
const LOGIN = { identifier: "", password: "", keepSignedIn: true };
const FORM = {
  email: "",
  username: "",
  displayName: "",
  password: "",
  birthday: "",
  acceptTerms: false,
};

test("arguments that fail their checks never reach the server", async () => {
  const { server, auth } = await startSession();
  // "../logout?" is padded to the right length of 22, so its characters alone have to get it
  // refused.
  const calls: [keyof typeof auth, ...unknown[]][] = [
    ["login", null],
    ["login", { ...LOGIN, password: "p".repeat(129) }],
    ["login", { ...LOGIN, keepSignedIn: "yes" }],
    ["login", { ...LOGIN, restore: 1 }],
    ["loginCode", CHALLENGE.slice(1), "123456"],
    ["loginCode", CHALLENGE, 123456],
    ["loginResend", `${CHALLENGE}\n`],
    ["qrPoll", `${QR_ID}q`, "secret"],
    ["qrPoll", "../logout?".padEnd(22, "q"), "secret"],
    ["qrPoll", QR_ID, "s".repeat(101)],
    ["register", { ...FORM, acceptTerms: undefined }],
    ["register", { ...FORM, inviteCode: "i".repeat(21) }],
    ["checkUsername", "u".repeat(41)],
    ["friendLinkInfo", ".."],
    ["forgotPassword", "  "],
  ];
  for (const [name, ...args] of calls) {
    expect(await auth[name](...args), JSON.stringify([name, args])).toEqual(group[name].refused);
  }
  // The right refusal doesn't prove that nothing was sent before it; this does, for all rows at
  // once.
  expect(server.requests).toEqual([]);
});

test("without a network, each operation says so in its own form", async () => {
  const { server, auth } = await startSession();
  const message = "Can't reach Nimbro right now. Check your connection and try again.";
  server.cutOff();

  // The same outage takes many forms: `login` gives a `reason`, `loginResend` and `qrStart` an
  // `error`, `qrPoll` a `state`, `register` empty `fields`, and `signupMode` just null.
  expect(await auth.login(LOGIN)).toEqual({ ok: false, reason: "unreachable", message });
  expect(await auth.loginResend(CHALLENGE)).toEqual({ ok: false, error: "unreachable", message });
  expect(await auth.qrStart()).toEqual({ ok: false, error: "unreachable", message });
  expect(await auth.qrPoll(QR_ID, "")).toEqual({ state: "error", message });
  expect(await auth.register(FORM)).toEqual({ ok: false, fields: {}, message });
  expect(await auth.forgotPassword("ada")).toEqual({ ok: false, message });
  expect(await auth.signupMode()).toBeNull();
});

test("a way in that answers no user leaves the socket of a held session alone", async () => {
  const { server, ada, auth, events, goOnline } = await startSession();
  await goOnline();
  // Set only once the session is online, since from here on the server fails what it is asked.
  server.answer("*", 500);

  await auth.login(LOGIN);
  await auth.loginCode(CHALLENGE, "");
  await auth.qrPoll(QR_ID, "");
  await auth.register(FORM);
  // The event arrives only over a socket that is still open, and the single handshake shows that
  // it wasn't closed and opened again in between.
  server.push(ada, "friends:changed");
  await until(() => expect(events).toEqual([{ type: "friends:changed" }]));
  expect(server.handshakes).toHaveLength(1);
});

test("a reloaded page whose restore fails leaves nobody online, and may try again", async () => {
  const { server, ada, auth, goOnline } = await startSession();
  await goOnline();
  // Just the first restore meets this answer, so the second can succeed.
  server.answerOnce("GET /auth/me", 502);

  expect(await auth.restore()).toBe("unreachable");
  // A socket left open would show the person as online although the page holds no session. The
  // restore that succeeds opens a new one.
  await until(() => expect(server.socketCount(ada)).toBe(0));
  expect(await auth.restore()).toMatchObject({ id: ada.id });
  await until(() => expect(server.socketCount(ada)).toBe(1));
});
