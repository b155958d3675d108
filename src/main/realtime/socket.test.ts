/*
 * Runs the socket against a test server and looks both ways: at what the server hears and at what
 * is forwarded to the pages. Most tests start connected or signed in, then have the line dropped,
 * refused or ended, and compare the events and handshakes that follow. The socket, the idle flag
 * and the activity outlast a single call, so what a step does depends on those before it.
 */
import { expect, test, vi } from "vitest";
import { startSession, until, watchTimers } from "../../../tests/host/session";

const FEATURES = ["constellations", "callMove", "watchSites", "watchKick", "campfire"];
const RETRY_MS = 5_000;
const CHECK_MS = 30_000;
const DOWN = { type: "connection", connected: false };

/** Ada with her socket connected. */
async function online() {
  const session = await startSession();
  const token = await session.goOnline();
  const { server, events } = session;
  return {
    ...session,
    token,
    said: () => server.heard.map(({ event, payload }) => [event, payload]),
    // Waits until the pages have heard of the loss, then empties the event list in place, because
    // the session goes on filling that same array. Later checks see only what came afterwards.
    async dropLine(cause: () => void = server.dropSockets) {
      cause();
      await until(() => expect(events).toContainEqual(DOWN));
      events.length = 0;
    },
  };
}

test("known events arrive in order and trimmed; others are dropped", async () => {
  const { server, ada, events } = await online();
  const known = ["social:changed", "friends:changed", "conversations:changed", "account:changed"];
  // The names to be dropped go first, so once the last known event is there, they are proven
  // dropped and not merely late. Expiry is for the host alone to announce, and remote activity
  // goes to a handler, not to the pages.
  for (const name of ["constructor", "session:expired", "activity:remote", ...known]) {
    server.push(ada, name, { type: "forged" });
  }
  await until(() => expect(events).toEqual(known.map((type) => ({ type }))));
});

test("going live again leaves one socket, which offers remote activity once it has a handler", async () => {
  const { server, ada, host, electron, token, connected } = await online();
  const handler = vi.fn();
  // Features are put together when a connection is made, so a handler set on an open line shows up
  // only in the next handshake.
  host.onRemoteActivity(handler);
  host.goLive();
  await connected();
  await until(() => expect(server.socketCount(ada)).toBe(1));

  const version = electron.app.getVersion();
  expect(server.handshakes.map(({ auth }) => auth)).toEqual([
    { token, version, features: FEATURES },
    { token, version, features: [...FEATURES, "activityRemote"] },
  ]);
  // Text is no record, so it never gets to the handler. Being sent first, it would otherwise be
  // the first of two calls.
  server.push(ada, "activity:remote", "no object");
  server.push(ada, "activity:remote", { share: false });
  await until(() => expect(handler.mock.calls).toEqual([[{ share: false }]]));
});

test("after a dropped line the server hears what is true now, and nothing stale", async () => {
  const { server, host, said, dropLine, connected } = await online();
  host.sendTyping("chat");
  host.sendCampfireMove("token", 1, 2);
  host.setIdle(true);
  // A repeated flag returns early, so the server hears "idle" once.
  host.setIdle(true);
  host.shareActivity("Chess");
  await until(() =>
    expect(said()).toEqual([
      ["typing", { conversationId: "chat" }],
      ["campfire:move", { tokenId: "token", x: 1, y: 2 }],
      ["idle", true],
      ["activity", { name: "Chess" }],
    ]),
  );

  await dropLine();
  server.heard.length = 0;
  host.sendTyping("chat");
  host.sendCampfireMove("token", 3, 4);
  // Idle was true before the drop, so each of these is a change. Each removes the queued word
  // before it and queues its own, which leaves a single false for the server.
  for (const flag of [false, true, false]) host.setIdle(flag);
  host.shareActivity("Go");
  // The client waits at most this long between its own attempts, so one is due by now.
  vi.advanceTimersByTime(10_000);
  await connected();
  await until(() =>
    expect(said()).toEqual([
      ["idle", false],
      ["activity", { name: "Go" }],
    ]),
  );
});

test("when the server ends the socket, the session has expired", async () => {
  const { server, ada, host, events } = await online();
  server.endSessions(ada);
  await until(() => expect(events).toEqual([{ type: "session:expired" }]));
  expect([host.getSessionToken(), host.loadToken()]).toEqual([null, null]);
});

// Only an expired session calls back to end it locally. A refusal over the version closes the
// socket too, but leaves the token where it is.
test.each([
  ["unauthorized", "session:expired", false],
  ["update_required", "app:update-required", true],
])("a handshake refused as %s gives %s", async (word, type, keepsToken) => {
  const { server, host, events, signIn } = await startSession();
  signIn();
  server.refuseHandshakes(word);
  host.goLive();
  await until(() => expect(events).toMatchObject([{ type }]));
  expect(host.loadToken() !== null).toBe(keepsToken);
});

test.each(["busy", "paused"])("a handshake refused as %s is tried again", async (word) => {
  const { server, host, signIn, connected } = await startSession();
  // Watching starts before going live, so that the first retry timer can't be missed.
  const retrySet = watchTimers(RETRY_MS);
  signIn();
  server.refuseHandshakes(word, 2);
  host.goLive();

  // Time may move only once the timer is set; advanced any earlier, it would leave the retry
  // waiting.
  await retrySet();
  vi.advanceTimersByTime(RETRY_MS);
  await retrySet();
  vi.advanceTimersByTime(RETRY_MS);
  await connected();
  expect(server.handshakes.map(({ refused }) => refused)).toEqual([word, word, null]);
});

test.each(["reconnectRealtime", "goLive"] as const)(
  "%s takes the place of the retry that waits after a refusal",
  async (action) => {
    const { server, host, events, signIn, connected } = await startSession();
    signIn();
    server.refuseHandshakes("busy");
    const retrySet = watchTimers(RETRY_MS);
    host.goLive();
    await retrySet();

    host[action]();
    await connected();
    // A retry that was still set would fire here, drop the new line and add a third handshake.
    vi.advanceTimersByTime(RETRY_MS);
    expect([events, server.handshakes.length]).toEqual([[], 2]);
  },
);

test.each([
  ["server:paused", { error: "paused", message: "Soon" }, "app:paused"],
  ["app:update-required", { message: "Soon" }, "app:update-required"],
])("%s closes the socket and is noted", async (name, payload, type) => {
  const { server, ada, events } = await online();
  server.push(ada, name, payload);
  await until(() => expect(server.socketCount(ada)).toBe(0));
  // The listeners are taken off before the socket closes, so no "connection" event comes along
  // with this one.
  expect(events).toMatchObject([{ type, message: "Soon" }]);
});

test("a pause without a body is a dropped line, until the status says that it is over", async () => {
  const { server, ada, dropLine, connected } = await online();
  await dropLine(() => server.push(ada, "server:paused"));

  // After such a pause the host waits, not the socket's client: one look at the status, then the
  // second handshake.
  vi.advanceTimersByTime(CHECK_MS);
  await connected();
  expect([server.requestsTo("GET /status").length, server.handshakes.length]).toEqual([1, 2]);
});

test("the end of such a pause does not disturb a socket that was opened meanwhile", async () => {
  const { server, ada, events, dropLine, goOnline, auth } = await online();
  // Holding the answer back leaves room for a new connection while the status is still being
  // asked. Connecting cancels that wait, so the late answer must not reconnect.
  const { arrived, release } = server.hold("GET /status");
  await dropLine(() => server.push(ada, "server:paused"));
  vi.advanceTimersByTime(CHECK_MS);
  await arrived;
  await goOnline();
  release();

  // Answered after the status, so that has arrived by then.
  await auth.me();
  // The two handshakes are the first one and that of `goOnline`; a third would come from the late
  // answer.
  expect([events, server.handshakes.length]).toEqual([[], 2]);
});
