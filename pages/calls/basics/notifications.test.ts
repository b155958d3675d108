/*
 * Call updates are fed into an opened main screen, and the tests read what comes out at the host:
 * notifications, clearings, window attention and the requests that buttons cause. Updates keep one
 * call id, so a later one changes the ring that an earlier one began. Each test opens its own
 * screen first, because updates and presses need its listeners.
 */
import { expect, test } from "vitest";
import type { Call } from "../../../bridge/records/Call";
import type { ToastButtonId } from "../../../bridge/records/NotificationRequest";
import { host } from "../../../tests/pages/host";
import { happens, notified, openMainScreen, setFocused } from "../../../tests/pages/mainScreen";
import { aCall, aConversation, aFriend } from "../../../tests/records";
import { setNotificationSettings } from "../../desktop/basics/gate";
import { useCalls } from "./store";

const CHAT = aConversation();
const GROUP = aConversation({ kind: "group", partner: null, name: "Night owls" });
const CALL = aCall();
/**
 * It must have the form that notifications.ts builds, since pressing a button finds its call by
 * this key.
 */
const KEY = `call:${CALL.id}`;

/**
 * Without changes the call is a ringing voice call. Passing only a status keeps the id, so the
 * update ends that same ring.
 */
const update = (changes: Partial<Call> = {}) =>
  happens({ type: "call:updated", call: aCall(changes), caller: aFriend() });

test.each([
  [
    "a voice call",
    CHAT,
    false,
    ["Theo Lindqvist is calling you", "Voice call · Click to answer", "Nimbro · Direct call"],
    ["Answer", "Decline"],
    ["Theo Lindqvist", "Missed voice call"],
  ],
  [
    "a group's video call",
    GROUP,
    true,
    ["Theo is calling Night owls", "Video call · Click to answer", "Nimbro · Night owls"],
    ["Join", "Voice only", "Not now"],
    ["Theo · Night owls", "Missed video call"],
  ],
])("what the desktop says of %s", async (_what, chat, video, texts, labels, missed) => {
  // The chat decides the wording: a direct chat names the caller in full, a group gives the first
  // name and its own title.
  await openMainScreen({ chats: [chat] });
  await update({ video });
  const [ringing] = notified();
  const { title, body, rich } = ringing ?? {};
  expect([title, body, rich?.attribution]).toEqual(texts);
  expect(rich?.buttons?.map(({ label }) => label)).toEqual(labels);
  expect(ringing).toMatchObject({ key: KEY, call: true, rich: { callScenario: true } });
  expect(host.calls("window.attention")).toHaveLength(1);

  await update({ video, status: "missed" });
  // The ring goes by its own key. What follows it is filed under the conversation's id, so
  // clearing the ring can't take it away.
  expect(host.calls("notifications.clear")).toContainEqual([KEY]);
  const last = notified().at(-1);
  expect([last?.key, last?.title, last?.body]).toEqual([CHAT.id, ...missed]);
});

test.each([
  ["the window is in front", () => setFocused(true)],
  ["they are switched off", () => setNotificationSettings({ enabled: false, preview: true })],
])("no notification when %s, but the window asks for attention", async (_when, arrange) => {
  await openMainScreen();
  arrange();
  await update();
  await update({ status: "missed" });
  // The inner empty list is one attention request without arguments. The missed call adds neither
  // a notification nor a second request.
  expect([notified(), host.calls("window.attention")]).toEqual([[], [[]]]);
});

test.each<[ToastButtonId, boolean, boolean | undefined]>([
  ["answer", true, true],
  ["answer", false, false],
  ["answer-voice", true, false],
  ["decline", true, undefined],
  ["read", true, undefined],
])("the button %s of a call with video %s", async (action, video, camera) => {
  await openMainScreen();
  await update({ video });
  const press = (key: string) =>
    happens({ type: "notification:action", key, conversationId: CHAT.id, action });
  // Of a call that no longer rings.
  await press(`call:${CHAT.id}`);
  // The key is built from the chat's id, which matches no ringing call, so the press must leave
  // the ring alone.
  expect(useCalls.getState().incoming?.call.id).toBe(CALL.id);

  // The server's answer is held back, so the current call is seen as the press itself has set it.
  // An undefined camera means that there is no current call.
  host.holds("calls.answer");
  await press(KEY);
  expect(useCalls.getState().current?.video).toBe(camera);
  expect(host.calls("calls.decline")).toEqual(action === "decline" ? [[CALL.id]] : []);
});
