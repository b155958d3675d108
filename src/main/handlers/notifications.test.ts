/*
 * Shows, replaces and clears notifications on a simulated desktop, and sets the unread badge, on
 * the platform each test names. The tests act through the page's own interface and then look at
 * what the system holds. Most of the rules are in two tables: one for what a request shows, one
 * for the badge.
 */
import { expect, test } from "vitest";
import { EVENT_CHANNEL } from "../../../bridge/contract";
import { PNG, startDesktop, unchecked } from "../../../tests/host/desktop";

const CHAT = "0b0b0b0b-2222-4222-8222-bbbbbbbbbbbb";
/**
 * The key is the chat's own id here, which is what makes the notification answerable in the table
 * below.
 */
const MESSAGE = { key: CHAT, conversationId: CHAT, title: "Milo", body: "Tea?", icon: null };
const APP_ICON = expect.stringMatching(/icon\.png$/);

const PLAIN = {
  title: "Milo",
  body: "Tea?",
  icon: APP_ICON,
  silent: true,
  timeoutType: "default",
  urgency: "normal",
};
/**
 * A reply field appears for a key that is a chat's id, alone or after "nebula:". Other keys and
 * calls get none.
 */
const ANSWERABLE = { ...PLAIN, hasReply: true, replyPlaceholder: "Reply… (Ctrl+Enter sends)" };

const rich = (more: object) => ({ rich: { kind: "message", ...more } });
const button = { id: "read", label: "Mark as read" };

/**
 * The rows with a result show what is repaired: a title is cut at 100 characters and a body at
 * 300, and an icon that is too long, no real PNG or a file path gives way to the app's icon. The
 * rows with `null` show what costs the whole request, such as a key of 61 characters, a sixth
 * button or a missing icon, which has to be `null` if there is none. "constructor" is refused as a
 * button id although plain objects inherit a property of that name.
 */
const REQUESTS: [changes: object, shown: object | null][] = [
  [{}, ANSWERABLE],
  [{ key: `nebula:${CHAT}` }, ANSWERABLE],
  [{ key: "k".repeat(60) }, PLAIN],
  [{ call: true }, { ...PLAIN, timeoutType: "never", urgency: "critical" }],
  [
    { title: "t".repeat(101), body: "b".repeat(301) },
    { ...ANSWERABLE, title: "t".repeat(100), body: "b".repeat(300) },
  ],
  [{ icon: PNG }, { ...ANSWERABLE, icon: PNG }],
  [{ icon: PNG.padEnd(204_801, "=") }, ANSWERABLE],
  [{ icon: "data:image/png;base64,AAAA" }, ANSWERABLE],
  [{ icon: import.meta.filename }, ANSWERABLE],
  [rich({ header: { id: "chat:1", title: "" }, buttons: Array(5).fill(button) }), ANSWERABLE],
  [{ key: "k".repeat(61) }, null],
  [{ icon: undefined }, null],
  [{ conversationId: CHAT.slice(1) }, null],
  [rich({ kind: "ad" }), null],
  [rich({ attribution: "a".repeat(121) }), null],
  [rich({ header: { id: "<", title: "" } }), null],
  [rich({ buttons: Array(6).fill(button) }), null],
  [rich({ buttons: [{ ...button, id: "constructor" }] }), null],
  [rich({ buttons: [{ ...button, label: " " }] }), null],
];

test("what a request shows as a plain notification, and which are dropped", async () => {
  const { system, nimbro } = await startDesktop("win32");
  // With rich notifications off, requests that carry `rich` come out plain too, yet their rich
  // part is still checked.
  await nimbro.app.setSettings({ notifications: { rich: false } });
  for (const [changes, shown] of REQUESTS) {
    const request = { ...MESSAGE, ...changes };
    nimbro.notifications.show(request);
    expect(system.notifications(), JSON.stringify(changes)).toEqual(shown ? [shown] : []);
    // Clearing leaves the system empty for the next row, whose expectation is the full list of
    // notifications.
    nimbro.notifications.clear(request.key);
  }
});

// The close of the older notification is reported late, under the key that the newer one now
// holds. It must not make the host forget the newer one, or the `clear` below would find nothing
// to remove.
test("a newer notification takes its key's place, and can still be cleared", async () => {
  const { system, nimbro } = await startDesktop("linux");
  const titles = () => system.notifications().map(({ title }) => title);
  nimbro.notifications.show({ ...MESSAGE, key: "other", title: "Other" });
  nimbro.notifications.show(MESSAGE);
  // By the end of the wait, the system has reported that the older one closed.
  await nimbro.notifications.show({ ...MESSAGE, title: "Newer" });
  // The newer one joins at the end, and the one with another key is untouched.
  expect(titles()).toEqual(["Other", "Newer"]);
  nimbro.notifications.clear(CHAT);
  expect(titles()).toEqual(["Other"]);
});

// On Windows 1500 is described as 999, and 2.5, not being a whole number, clears the badge. The
// dock writes 99 in full and 100 as "99+". The text "4" is no number at all, so the earlier 7
// stays.
test.each([
  ["win32", 1500, PNG, { taskbar: { picture: PNG, description: "999 unread" } }],
  ["win32", 3, "no picture", { taskbar: { picture: null, description: "3 unread" } }],
  ["win32", 2.5, PNG, { taskbar: { picture: null, description: "" } }],
  ["darwin", 99, null, { dock: "99" }],
  ["darwin", 100, null, { dock: "99+" }],
  ["darwin", -3, null, { dock: "" }],
  ["linux", 4, null, { count: 4 }],
  ["linux", "4", null, { count: 7 }],
] as const)("the badge on %s for %j", async (platform, count, picture, badge) => {
  const { system, nimbro } = await startDesktop(platform);
  // Starting from 7 makes it visible whether the second call cleared the badge or was ignored.
  nimbro.notifications.badge(7, PNG);
  nimbro.notifications.badge(unchecked(count), picture);
  // The parts a row does not name must be empty, so a badge on the wrong platform's place fails
  // too.
  expect(system.badge()).toEqual({ taskbar: null, dock: "", count: 0, ...badge });
});

test("the badge comes back to the taskbar with its window", async () => {
  const { system, nimbro } = await startDesktop("win32");
  const { mainWindow, showWindow } = await import("../windows/mainWindow");
  const description = () => system.badge().taskbar?.description;
  nimbro.notifications.badge(2, PNG);
  mainWindow()?.hide();
  // A change made while the window is hidden is not shown at once but kept: the badge returns as
  // 3, not as the 2 from before.
  nimbro.notifications.badge(3, PNG);
  expect(description()).toBeUndefined();
  showWindow();
  expect(description()).toBe("3 unread");
});

test("the test leads back to the window, and says when the system shows nothing", async () => {
  const { system, nimbro } = await startDesktop("darwin");
  await nimbro.notifications.test(true);
  // Anything but `true` has to be taken without failing, as a page could send it.
  expect(await nimbro.notifications.test(unchecked("yes"))).toBe(true);
  system.minimizeWindow();
  system.pressNotification("Notifications work!");
  expect(system.windows()).toMatchObject([{ focused: true }]);
  // Pressing a test notification only brings the window to the front; the page is told of no
  // event.
  expect(system.sent(EVENT_CHANNEL)).toEqual([]);

  system.setNotificationArea(false);
  nimbro.notifications.show(MESSAGE);
  expect(await nimbro.notifications.test()).toBe(false);
  // Neither the message nor the third test was shown. The one left is from the two earlier tests,
  // since the other was pressed.
  expect(system.notifications()).toMatchObject([{ title: "Nimbro notifications are on" }]);

  nimbro.notifications.openSettings();
  expect(system.openedOutside()).toEqual([expect.stringContaining("Notifications-Settings")]);
});
