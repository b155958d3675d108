/*
 * Follows a session through restore, me and logout against a test server, with an eye on two
 * places: the token held in memory and the one stored on disk. Restore may take up either, but
 * only a 401 may cost the user the token. Several tests therefore compare the answer, the held
 * token and the stored token in one go.
 */
import { expect, test } from "vitest";
import { startSession, until } from "../../../tests/host/session";
import { aUser } from "../../../tests/records";

test("without a token nothing is asked; a stored one is taken up and goes live", async () => {
  const { server, ada, host, auth, connected } = await startSession();
  // The empty request list shows that both calls gave up before they reached the network.
  expect([await auth.restore(), await auth.me(), server.requests]).toEqual([null, null, []]);

  host.saveToken(server.signIn(ada));
  // This has to come before me(), since restoring is what turns the stored token into the held one
  // that me() needs.
  expect(await auth.restore()).toEqual(server.userOf(ada));
  expect(await auth.me()).toEqual(server.userOf(ada));
  await connected();
});

test("a reload keeps signed in who chose not to stay, and stores nothing", async () => {
  const { server, ada, host, auth, connected } = await startSession();
  // With false the token is held in memory only, so the restore below can't find it on disk.
  host.beginSession(server.signIn(ada), ada.id, false);

  expect(await auth.restore()).toEqual(server.userOf(ada));
  expect(host.loadToken()).toBeNull();
  await connected();
});

// The last two rows each lack one half of a good answer: the 500 brings a proper user, the 200 a
// user without any data. Either way the token stays for a later try. The 426 has no body, yet its
// status alone is enough for the event.
test.each([
  [401, {}, null, []],
  [426, undefined, "unreachable", ["app:update-required"]],
  [503, { error: "paused" }, "unreachable", ["app:paused"]],
  [500, { user: aUser() }, "unreachable", []],
  [200, { user: {} }, "unreachable", []],
])("a restore that meets %i with %j has no user", async (status, body, answer, told) => {
  const { server, host, auth, events } = await startSession();
  host.saveToken("stored");
  server.answer("*", status, body);

  expect([await auth.restore(), host.getSessionToken()]).toEqual([answer, null]);
  // Gives null after the 401, which clears the file, and "stored" after every "unreachable".
  expect(host.loadToken()).toBe(answer && "stored");
  expect(events.map(({ type }) => type)).toEqual(told);

  // Where everybody is turned away, another try would only make a pause longer.
  await auth.restore();
  // Two requests only for the 500 and the 200. After a 401 the second restore finds no token, and
  // after a 426 or a paused 503 it answers without asking.
  expect(server.requests).toHaveLength(answer && told.length === 0 ? 2 : 1);
});

test("a held token outlasts a lost network, but not a 401", async () => {
  const { server, ada, host, auth, signIn } = await startSession();
  const token = signIn();
  server.cutOff();
  expect([await auth.restore(), host.getSessionToken(), host.loadToken()]).toEqual([
    "unreachable",
    token,
    token,
  ]);

  server.putBack();
  server.revokeTokens(ada);
  expect([await auth.restore(), host.getSessionToken(), host.loadToken()]).toEqual([
    null,
    null,
    null,
  ]);
});

// Restore compares the known token before and after its request. Without that, a late 200 would
// bring back the older session, and a late 401 would throw away the new one.
test.each([
  [200, "sign-out"],
  [200, "change of account"],
  [200, "sign-in"],
  [401, "sign-in"],
])("a restore that gets its %i after a %s changes nothing", async (status, meanwhile) => {
  const { server, host, auth, signIn } = await startSession();
  host.saveToken("older");
  server.answerOnce("GET /auth/me", status, { user: aUser() });
  const { arrived, release } = server.hold("GET /auth/me");
  const late = auth.restore();
  // Only once the request has arrived is it certain that restore has read the older token; a
  // change before that would test nothing.
  await arrived;
  if (meanwhile === "sign-out") await auth.logout();
  if (meanwhile === "change of account") await auth.setAside();
  const token = meanwhile === "sign-in" ? signIn() : null;
  release();

  // After a sign-in both places must hold the new token, and in the other cases neither holds one.
  expect([await late, host.getSessionToken(), host.loadToken()]).toEqual([null, token, token]);
});

test("a sign-out ends the session here at once, then on the server, without an event", async () => {
  const { server, ada, host, auth, events, goOnline } = await startSession();
  await goOnline();

  const signedOut = auth.logout();
  // Looked at before the logout is awaited: the local end has to happen in its synchronous part,
  // ahead of the request.
  expect([host.getSessionToken(), host.loadToken()]).toEqual([null, null]);
  await signedOut;
  await until(() => expect(server.socketCount(ada)).toBe(0));
  expect([server.tokensOf(ada), events]).toEqual([[], []]);
});
