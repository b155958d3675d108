/*
 * Tests calls made as the signed-in user: what goes out, how long it may take, and what each reply
 * becomes. The later tests follow a refused token, a required update and a pause through to the
 * stored token, the realtime socket and the events of the pages. Replies are set up or held on the
 * test server before the call they are meant for.
 */
import { expect, test, vi } from "vitest";
import { startSession, until } from "../../../tests/host/session";

const OUR_FAULT = "Something went wrong on our end. Try again in a moment.";
const failure = (error: string, message = OUR_FAULT) => ({ ok: false, error, message });
const UNAUTHORIZED = failure("unauthorized", "Please log in again.");

// A success needs a body that can be used: null and HTML fail even with a 200, while a 204 needs
// none. For a 400 without a message the first field error that is text becomes the message, so
// `age: 3` is passed over. 426 and 503 count as refusals of the app only with their own error
// words; otherwise they are plain server errors.
test.each<[number, unknown, unknown]>([
  [
    200,
    [{ event: null, eventLine: { type: "left" } }],
    { ok: true, data: [{ event: { type: "left" }, body: "" }] },
  ],
  [204, undefined, { ok: true, data: null }],
  [200, null, failure("server_error")],
  [200, Buffer.from("<html>"), failure("server_error")],
  [
    400,
    { fields: { age: 3, name: "Too long." } },
    { ...failure("invalid", "Too long."), fields: { name: "Too long." } },
  ],
  [400, { fields: [3] }, { ...failure("invalid"), fields: {} }],
  [403, { message: "Not yours." }, failure("forbidden", "Not yours.")],
  [404, { message: { not: "a text" } }, failure("not_found")],
  [409, {}, failure("conflict")],
  [413, {}, failure("invalid")],
  [429, {}, failure("too_many_requests")],
  [426, { error: "other" }, failure("server_error")],
  [503, { error: "busy" }, failure("server_error")],
  [426, { error: "update_required", message: "Too old." }, failure("update_required", "Too old.")],
  [503, { error: "paused" }, failure("paused", "Nimbro is paused.")],
])("%i with %j", async (status, body, result) => {
  const { server, host, signIn } = await startSession();
  signIn();
  server.answer("*", status, body);
  expect(await host.request("GET", "/things")).toStrictEqual(result);
});

test("a call carries the token, the version, and JSON, bytes or nothing", async () => {
  const { server, host, electron, signIn } = await startSession();
  const token = signIn();
  await host.request("DELETE", "/things?all");
  await host.request("PUT", "/things", { a: 1 });
  // Given both, the upload wins: the type and the single byte that arrive are its own, and the
  // JSON is left out.
  await host.request("POST", "/things", { a: 1 }, { bytes: Uint8Array.of(7), type: "image/png" });

  expect(server.requests.map((r) => [r.method, r.path, r.headers["content-type"], r.body])).toEqual(
    [
      ["DELETE", "/things?all", undefined, undefined],
      ["PUT", "/things", "application/json", { a: 1 }],
      ["POST", "/things", "image/png", Buffer.of(7)],
    ],
  );
  expect(server.requests[2]?.headers["content-length"]).toBe("1");
  expect(server.requests[0]?.headers).toMatchObject({
    authorization: `Bearer ${token}`,
    "x-nimbro-version": electron.app.getVersion(),
    "x-nimbro-features": "threads, round2, campfire, campfire2",
  });
});

test("a call gets ten seconds, an upload three minutes", async () => {
  const { server, host, signIn } = await startSession();
  signIn();
  server.answer("*", 204);
  const held = [server.hold("GET /things"), server.hold("POST /things")];
  const call = host.request("GET", "/things");
  const upload = host.request("POST", "/things", null, { bytes: Uint8Array.of(7), type: "a/b" });
  // The clock may move only when both requests are waiting at the server, so that each is cut off,
  // or not, by its own limit.
  await Promise.all(held.map(({ arrived }) => arrived));

  vi.advanceTimersByTime(10_000);
  expect(await call).toMatchObject({ error: "unreachable" });
  // Together with the first ten seconds this makes 179,000 ms, one second short of the upload's
  // limit of 180,000.
  vi.advanceTimersByTime(169_000);
  held[1]?.release();
  expect(await upload).toEqual({ ok: true, data: null });
});

test("an upload goes out from the caller's own bytes, and still hears a 401", async () => {
  const { server, host, signIn } = await startSession();
  signIn();
  server.answer("*", 401);
  const bytes = Uint8Array.of(1);
  // Not awaited yet, so the array can change while the call is under way. The server gets 2, not
  // the 1 that was there at the start.
  const answer = host.request("POST", "/things", null, { bytes, type: "a/b" });
  // A copy would have been made by now.
  bytes[0] = 2;

  expect([await answer, server.requests[0]?.body]).toEqual([UNAUTHORIZED, Buffer.of(2)]);
});

test("a 401 ends the session, all pages hear of it, and the next call is not sent", async () => {
  const { server, ada, host, events, goOnline } = await startSession();
  await goOnline();
  server.answerOnce("*", 401);

  expect(await host.request("GET", "/auth/me")).toEqual(UNAUTHORIZED);
  // The first 401 has removed the token, so this call is answered without the server. The count of
  // one request below proves it.
  expect(await host.request("GET", "/auth/me")).toEqual(UNAUTHORIZED);
  await until(() => expect(server.socketCount(ada)).toBe(0));
  expect([server.requests.length, host.loadToken()]).toEqual([1, null]);
  expect(events).toEqual([{ type: "session:expired" }]);
});

test("the late 401 of an old session leaves the new one alone", async () => {
  const { server, ada, host, events, signIn, goOnline } = await startSession();
  signIn();
  // The old token has to be refused while a newer session is already running. That is why the
  // reply is held until `goOnline` has brought the new token.
  server.revokeTokens(ada);
  const { arrived, release } = server.hold("GET /auth/me");
  const late = host.request("GET", "/auth/me");
  await arrived;
  const token = await goOnline();
  release();

  expect(await late).toEqual(UNAUTHORIZED);
  expect([host.getSessionToken(), host.loadToken()]).toEqual([token, token]);
  // An event that still arrives shows that the new session's socket was left open, and its being
  // the only one shows that no "session:expired" was sent.
  server.push(ada, "friends:changed");
  await until(() => expect(events).toEqual([{ type: "friends:changed" }]));
});

test("a required update leaves the socket open, a pause closes it", async () => {
  const { server, ada, host, events, goOnline } = await startSession();
  await goOnline();
  server.answerOnce("*", 426, { error: "update_required" });
  await host.request("GET", "/things");
  // This push reaches the pages only over an open socket, so its arrival proves that the 426
  // didn't close it.
  server.push(ada, "friends:changed");
  await until(() => expect(events).toHaveLength(2));

  server.answerOnce("*", 503, { error: "paused" });
  await host.request("GET", "/things");
  // The socket closes a little after the call has returned, so the count is asked for until it
  // drops to 0.
  await until(() => expect(server.socketCount(ada)).toBe(0));
  expect(events.map(({ type }) => type)).toEqual([
    "app:update-required",
    "friends:changed",
    "app:paused",
  ]);
});
