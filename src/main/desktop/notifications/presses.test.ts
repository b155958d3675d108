/*
 * Drives presses on Windows toasts through the host and looks at what follows: events for the
 * pages, requests to the server, the window and the notices left on screen. `start` sets up a
 * signed-in session with a hidden window, and `listen` is left to each test, so that a press can
 * also come before the host listens. Presses are made on a shown toast, kept from one to be
 * delivered later, or built by hand as if from an earlier run.
 */
import type { ActivationArguments } from "electron";
import { expect, test, vi } from "vitest";
import type { ToastButtonId } from "../../../../bridge/records/NotificationRequest";
import { startSession, until } from "../../../../tests/host/session";
import { actionArguments, replyArguments, type ToastPayload } from "./toastArguments";

const CHAT = "0b0b0b0b-2222-4222-8222-bbbbbbbbbbbb";
const SEND = `POST /conversations/${CHAT}/messages` as const;
const READ = `POST /conversations/${CHAT}/read` as const;
const MUTE = `PUT /conversations/${CHAT}/mute` as const;
const CHANGED = { type: "conversation:unread", conversationId: CHAT };
const NOT_SENT = { title: "Your reply wasn’t sent", body: "Please log in again." };

/** Ada is signed in on Windows, and her window is hidden. */
async function start() {
  // This mock reaches only what is imported after it, so it has to stand before the dynamic
  // imports below.
  vi.doMock("../../basics/platform", () => ({ isMac: false, isWindows: true }));
  const session = await startSession();
  const { server, system, electron } = session;
  const { setMainWindow } = await import("../../windows/mainWindow");
  const { showNotification } = await import("./showNotification");
  const { listenToNotificationPresses } = await import("./presses");
  const [window] = electron.BrowserWindow.getAllWindows();
  if (window) setMainWindow(window);
  // Hidden first, so that a visible window later can only be the work of a press.
  window?.hide();
  const token = session.signIn();
  for (const request of [SEND, READ, MUTE]) server.answer(request, 200, { message: {} });

  return {
    ...session,
    token,
    listen: listenToNotificationPresses,
    isInFront: () => system.windows()[0]?.visible,
    // Pairs of request line and body, in the order in which the server got them.
    sent: () => server.requests.map(({ method, path, body }) => [`${method} ${path}`, body]),
    // Every button is labelled "Press", whatever its id, so tests can press it by the same text.
    // With the defaults the key equals the conversation id, which is what makes the toast take a
    // reply. A null `conversationId` sends a button's press to the pages instead of the server.
    show(key = CHAT, button: ToastButtonId = "read", conversationId: string | null = CHAT) {
      const rich = { reply: "Reply", buttons: [{ id: button, label: "Press" }] };
      const look = {
        title: "Milo",
        body: "",
        icon: null,
        rich: { kind: "other", ...rich } as const,
      };
      showNotification({ key, conversationId, ...look });
    },
  };
}

/**
 * "open" appears twice on purpose: under a "live:" key it is forwarded and the window stays
 * hidden, under another key it only brings the window forward. "read" is here too, since without a
 * conversation there is no chat to change. Each button and key pair must stay unique, or the
 * second press would be dropped as a repeat.
 */
const TO_PAGES: [button: ToastButtonId | null, key: string, isInFront: boolean, isTold: boolean][] =
  [
    [null, "request:1", true, true],
    ["answer", "call:1", true, true],
    ["answer-voice", "call:1", true, true],
    ["decline", "call:1", false, true],
    ["accept", "request:1", false, true],
    ["decline-request", "request:1", true, true],
    ["watch", "live:1", true, true],
    ["open", "live:1", false, true],
    ["open", "invite:1", true, false],
    ["not-now", "golive:1", false, true],
    ["join-voice", "event:1", true, true],
    ["mute-live", "live:1", false, true],
    ["read", "event:1", true, true],
  ];

test("what a press tells the pages, and whether it brings the window to the front", async () => {
  const { system, events, listen, isInFront, show, electron } = await start();
  listen();
  for (const [button, key, comesForward, isTold] of TO_PAGES) {
    show(key, button ?? "read", null);
    system.pressNotification("Milo", button ? "Press" : undefined);
    const type = button ? "notification:action" : "notification:click";
    const event = { type, key, conversationId: null, ...(button && { action: button }) };
    const label = `${button} of ${key}`;
    // The last empty list shows that both a click and a button clear the notification.
    expect([isInFront(), events, system.notifications()], label).toEqual([
      comesForward,
      isTold ? [event] : [],
      [],
    ]);
    // Events and window are shared by all rows, so each row has to leave them as it found them.
    electron.BrowserWindow.getAllWindows()[0]?.hide();
    events.length = 0;
  }
});

// The clock stands at 23:30 on 31 December 2026, so "tomorrow" is day 32 of December, which `Date`
// carries over to 1 January 2027, 8:00 local time.
test.each<[ToastButtonId, typeof READ | typeof MUTE, object | undefined]>([
  ["read", READ, undefined],
  ["mute-1h", MUTE, { duration: "1h" }],
  ["mute-tomorrow", MUTE, { duration: "until", until: new Date(2027, 0, 1, 8).toISOString() }],
])("%s changes the chat behind the scenes, and the pages look anew", async (button, ...request) => {
  const { system, server, events, listen, isInFront, show, sent } = await start();
  // Only `Date` is faked; the waiting in `until` still needs timers that run.
  vi.useFakeTimers({ toFake: ["Date"], now: new Date(2026, 11, 31, 23, 30) });
  // The server fails on purpose: the pages are told to look anew even then.
  server.answer(request[0], 500);
  listen();
  show(CHAT, button);
  system.pressNotification("Milo", "Press");
  await until(() => expect(events).toEqual([expect.objectContaining(CHANGED)]));
  expect([sent(), isInFront()]).toEqual([[request], false]);
});

test("a press that comes twice counts once, and each reply as often as its text is new", async () => {
  const { system, events, listen, show, sent } = await start();
  // Repeats are measured with `performance.now`, so this sets the time of each press.
  const clock = vi.spyOn(performance, "now").mockReturnValue(10_000);
  listen();
  show();
  // Kept while the toast is still shown, because the first press clears it.
  const click = system.keepPress("Milo", {});
  const replies = ["One", "Two", "Two", " \n"].map((reply) => system.keepPress("Milo", { reply }));

  system.pressNotification("Milo");
  // 13,000 − 10,000 is 3000, not more than the limit, so the press is still a repeat. One
  // millisecond later the old entry is dropped and the same press counts again.
  clock.mockReturnValue(13_000);
  system.pressOldToast(click);
  expect(events).toHaveLength(1);
  clock.mockReturnValue(13_001);
  system.pressOldToast(click);
  expect(events).toHaveLength(2);

  // The clock stands still here. The typed text is part of what is compared, so "One" and "Two"
  // both count and the second "Two" does not. The blank one is a new press, but nothing is left of
  // it to send.
  for (const reply of replies) system.pressOldToast(reply);
  // Two events from the clicks, and one for each of the two replies sent.
  await until(() => expect(events).toHaveLength(4));
  const bodies = sent().flatMap(([request, body]) => (request === SEND ? [body] : []));
  expect(bodies).toEqual([{ body: "One" }, { body: "Two" }]);
});

test("a reply that is slow to go out leaves unread what has come since", async () => {
  const { system, server, listen, show, sent } = await start();
  listen();
  const slow = server.hold(SEND);
  show();
  system.replyToNotification("Milo", "Hello");
  await slow.arrived;
  // A newer message takes the same key while the first reply is under way, which keeps the chat
  // from being marked as read.
  show();
  slow.release();
  await until(() => expect(server.requests).toMatchObject([{ status: 200 }]));
  // Gives the host a turn after the answer, in which a wrong read request would go out.
  await new Promise(setImmediate);
  // This reply clears the newer notification, and nothing follows it, so now the chat is marked as
  // read.
  system.replyToNotification("Milo", "Bye");
  await until(() => expect(sent()).toContainEqual([READ, undefined]));
  expect(sent().map(([request]) => request)).toEqual([SEND, SEND, READ]);
});

/**
 * Made without any toast on screen, like a press on one from an earlier run.
 */
const replyTo = (toast: ToastPayload): ActivationArguments => ({
  type: "reply",
  arguments: replyArguments(toast),
  reply: "On my way",
});
const markRead = (toast: ToastPayload): ActivationArguments => ({
  type: "action",
  arguments: actionArguments({ ...toast, button: "read" }, 0),
});

test.each([
  ["reply", replyTo, SEND],
  ["button", markRead, READ],
])("a %s that started the app waits for the session", async (_, press, request) => {
  const { system, host, token, ada, listen, sent } = await start();
  // Leaves a stored token but no session, as when the app has just started.
  host.endSessionLocally();
  host.saveToken(token);

  // Pressed before `listen`, so it must still be delivered once the host listens.
  system.pressOldToast(press({ key: CHAT, conversationId: CHAT, userId: ada.id }));
  listen();
  await until(() => expect(sent().map(([line]) => line)).toContain(request));
});

test("a reply that started the app without a network is reported as not sent", async () => {
  const { system, server, host, token, ada, listen } = await start();
  host.endSessionLocally();
  host.saveToken(token);
  // The stored token cannot be taken up now, so the notice speaks of the connection and not of
  // logging in.
  server.cutOff();
  system.pressOldToast(replyTo({ key: CHAT, conversationId: CHAT, userId: ada.id }));
  listen();
  await until(() =>
    expect(system.notifications()).toMatchObject([
      { title: NOT_SENT.title, body: expect.stringContaining("Check your connection") },
    ]),
  );
});

test("without its person, a reply is reported as not sent, and all else passes over", async () => {
  const { system, server, host, events, listen, isInFront, show, sent } = await start();
  listen();
  show();
  // All three carry Ada's id, which is compared with whoever is signed in when they are delivered.
  const [reply, mute, click] = [{ reply: "Hello" }, { button: "Press" }, {}].map((how) =>
    system.keepPress("Milo", how),
  );
  if (!reply || !mute || !click) throw new Error("No presses");
  const ownNotices = () => system.notifications().filter(({ title }) => title !== "Milo");

  host.endSessionLocally();
  system.pressOldToast(reply);
  await until(() => expect(ownNotices()).toMatchObject([NOT_SENT]));

  const bo = server.addPerson({ username: "bo" });
  host.beginSession(server.signIn(bo), bo.id, true);
  // The reply's text is changed, or it would be dropped as a repeat of the first. Bo's session
  // takes none of the three, but only the reply is reported, as its text would otherwise be lost
  // unnoticed.
  for (const press of [mute, click, { ...reply, reply: "Hello?" }]) system.pressOldToast(press);
  await until(() => expect(ownNotices()).toMatchObject([NOT_SENT, NOT_SENT]));
  expect([events, isInFront(), sent()]).toEqual([[], false, []]);
});

// The first three have no usable key: none at all, one that cannot be parsed, and one that is too
// long. The last has a sound key, so its bad conversation id becomes null and its unknown button
// is dropped, which leaves a plain click.
test.each([
  ["type=click", false],
  ["type=click&g=!!!", false],
  [`g=${Buffer.from(JSON.stringify({ k: "k".repeat(61) })).toString("base64url")}`, false],
  [
    `g=${Buffer.from(JSON.stringify({ k: "x", c: "../me", a: "format" })).toString("base64")}`,
    true,
  ],
])("of the arguments %s, only what is sound counts", async (given, counts) => {
  const { system, events, listen } = await start();
  listen();
  system.pressOldToast({ type: "action", arguments: given });
  expect(events).toEqual(
    counts ? [{ type: "notification:click", key: "x", conversationId: null }] : [],
  );
});

test("no press brings the window back while the app says goodbye", async () => {
  const { system, electron, listen, isInFront, show } = await start();
  const { goodbyeFirst } = await import("../goodbye");
  listen();
  goodbyeFirst(electron.BrowserWindow.getAllWindows()[0] ?? null);
  // A button and a click reach the window by different paths, and both have to respect the
  // goodbye.
  for (const button of ["Press", undefined]) {
    show("call:1", "answer", null);
    system.pressNotification("Milo", button);
    expect(isInFront()).toBe(false);
  }
});
