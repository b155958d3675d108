import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import type { AppEventOf } from "../../../../bridge/records/AppEvent";
import type { Message } from "../../../../bridge/records/Message";
import { aConstellationCard, aNebula, aThread } from "../../../../tests/constellationRecords";
import { host } from "../../../../tests/pages/host";
import {
  chatOf,
  happens,
  NOW,
  notified,
  ok,
  openDialog,
  openMainScreen,
  pass,
  setFocused,
} from "../../../../tests/pages/mainScreen";
import { aConversation, aFriend, aMessage, anAttachment, aUser } from "../../../../tests/records";
import { useConversations } from "../../../chat/basics/conversations";
import { usePins } from "../../../constellations/basics/lists/lists";
import { noteShown } from "../../../constellations/basics/lists/reading";
import { setNotificationSettings } from "../../../desktop/basics/gate";
import { MESSAGE_BUTTONS } from "../../../desktop/basics/notify";
import { playSound } from "../../../foundation/sounds/playback";
import { setQuiet } from "../../../foundation/sounds/rules";
import { markedRead } from "../chats/actions";
import { coverFrame, openFromList, usePlace } from "../place";

vi.mock("../../../foundation/sounds/playback");
beforeEach(() => void vi.resetAllMocks());

const ME = aUser().id;
const DM = aConversation().id;
const LATER = "2025-03-04T00:00:00.000Z";

const message = (changes?: Partial<Message>): AppEventOf<"message:new"> => ({
  type: "message:new",
  message: aMessage({ id: crypto.randomUUID(), createdAt: NOW, ...changes }),
});

interface Case {
  open?: boolean;
  /** Covers the chat. Gives back the end of that. */
  cover?: () => () => void;
  focused?: boolean;
  mutedUntil?: string;
  changes?: Partial<Message>;
}

test.each<[string, Case, sound: boolean, notification: boolean, unread: number, mentions?: number]>(
  [
    ["from a friend", {}, true, true, 1],
    ["with the window in front", { focused: true }, true, false, 1],
    ["in the chat that I am looking at", { open: true, focused: true }, false, false, 0],
    ["in the open chat, the window behind", { open: true }, true, true, 0],
    [
      "in the open chat, under another screen",
      { open: true, focused: true, cover: () => coverFrame(() => {}) },
      true,
      false,
      1,
    ],
    [
      "in the open chat, under a dialog",
      { open: true, focused: true, cover: openDialog },
      true,
      false,
      1,
    ],
    ["from my other device", { changes: { senderId: ME, mentions: [ME] } }, false, false, 0],
    ["of the system", { changes: { event: { type: "left" } } }, false, false, 0],
    ["in a muted chat", { mutedUntil: LATER }, false, false, 1],
    [
      "in a muted chat, naming me",
      { mutedUntil: LATER, changes: { mentions: [ME] } },
      true,
      true,
      1,
      1,
    ],
    ["in a chat whose mute has run out", { mutedUntil: "2025-03-01T00:00:00.000Z" }, true, true, 1],
  ],
)("a message %s", async (_, given, sound, notification, unread, mentions) => {
  const chat = aConversation({ mutedUntil: given.mutedUntil ?? null });
  await openMainScreen({ chats: [aConversation({ id: "other" }), chat] });
  if (given.open) openFromList(DM);
  const uncover = given.cover?.();
  setFocused(given.focused === true);

  await happens(message(given.changes));
  uncover?.();
  const { unreadCount, mentionCount, activityAt, lastMessage } = chatOf(DM) ?? chat;
  expect([vi.mocked(playSound).mock.calls, notified().length, unreadCount, mentionCount]).toEqual([
    sound ? [["message"]] : [],
    Number(notification),
    unread,
    mentions,
  ]);
  expect([useConversations.getState().ids, activityAt, lastMessage?.body]).toEqual([
    [DM, "other"],
    NOW,
    "Hello",
  ]);
});

test("the face of whoever writes hops, unless I don't want to be disturbed", async () => {
  const id = "of-a-hopper";
  await openMainScreen({ chats: [aConversation({ id })] });
  const face = document.body.appendChild(document.createElement("i"));
  face.dataset.hop = id;
  const hopsOnNews = async () => {
    await happens(message({ conversationId: id }));
    await pass(500);
    return "hops" in face.dataset;
  };
  setQuiet(true);
  expect(await hopsOnNews()).toBe(false);
  setQuiet(false);
  expect(await hopsOnNews()).toBe(true);
  face.remove();
});

test("a chat's notification counts up until the chat is read, and can keep the text to itself", async () => {
  await openMainScreen();
  await happens(message({ body: "**Tea**\n  at five?" }));
  await happens(message({ body: "", attachments: [anAttachment()] }));
  setNotificationSettings({ enabled: true, preview: false });
  await happens(message());
  markedRead(DM);
  await happens(message());
  await happens(message());
  // From the notification itself, on another device or over a game.
  await happens({ type: "conversation:unread", conversationId: DM, lastReadAt: NOW });
  await happens(message());

  expect(notified().map(({ body }) => body)).toEqual([
    "Tea at five?",
    "notes.txt · +1 more",
    "3 new messages",
    "New message",
    "2 new messages",
    "New message",
  ]);
  expect(host.calls("notifications.clear")).toEqual([[DM]]);
  expect(notified()[0]).toMatchObject({
    key: DM,
    conversationId: DM,
    title: "Theo Lindqvist",
    rich: {
      kind: "message",
      attribution: "Nimbro · Direct message",
      header: { id: `chat:${DM}`, title: "Theo Lindqvist" },
      reply: "Reply to Theo · Ctrl+Enter sends",
      buttons: MESSAGE_BUTTONS,
    },
  });
});

test("a group's long name is cut to what the host takes", async () => {
  const name = "g".repeat(150);
  await openMainScreen({ chats: [aConversation({ kind: "group", partner: null, name })] });
  await happens(message());
  expect(notified()).toMatchObject([
    {
      title: `Theo Lindqvist · ${name}`.slice(0, 100),
      rich: {
        attribution: `Nimbro · ${name}`.slice(0, 120),
        header: { title: name.slice(0, 100) },
        reply: `Reply to ${name.slice(0, 29)} · Ctrl+Enter sends`,
      },
    },
  ]);
});

test("a message of an unknown chat loads the list; a nebula's does nothing", async () => {
  await openMainScreen({ chats: [] });
  await happens({ ...message(), nebula: true });
  expect([host.calls("conversations.list").length, notified()]).toEqual([1, []]);

  host.answers("conversations.list", ok([aConversation({ unreadCount: 1 })]));
  await happens({ ...message(), people: [aFriend()] });
  await happens(message({ conversationId: "new", senderId: "stranger" }));
  expect(chatOf(DM)?.unreadCount).toBe(1);
  expect(notified().map(({ title }) => title)).toEqual(["Theo Lindqvist", "Someone"]);
});

test("an edit shows only when it is of the last message; only the partner's reading counts", async () => {
  const group = aConversation({ id: "group", kind: "group" });
  await openMainScreen({ chats: [aConversation({ lastMessage: aMessage() }), group] });
  const read = (conversationId: string, userId: string, readAt: string) =>
    ({ type: "conversation:read", conversationId, userId, readAt }) as const;
  await happens(
    { type: "message:updated", message: aMessage({ body: "Edited" }) },
    { type: "message:updated", message: aMessage({ id: "older", body: "Older" }) },
    read(DM, aFriend().id, NOW),
    read(DM, ME, LATER),
    read("group", aFriend().id, NOW),
  );
  expect(chatOf(DM)).toMatchObject({ lastMessage: { body: "Edited" }, partnerReadAt: NOW });
  expect(chatOf("group")).toEqual(group);
});

test("a burst loses nothing, sets the store twice and leaves the other chats as they are", async () => {
  const chats = Array.from({ length: 500 }, (_, index) => aConversation({ id: `chat-${index}` }));
  await openMainScreen({ chats });
  setFocused(true);
  const untouched = chatOf("chat-499");
  const sets = vi.fn();
  const stop = useConversations.subscribe(sets);
  await happens(
    ...Array.from({ length: 2000 }, (_, at) => message({ conversationId: `chat-${at % 400}` })),
  );
  stop();

  const { ids } = useConversations.getState();
  expect([sets.mock.calls.length, ids[0], ids[399], ids[400]]).toEqual([
    2,
    "chat-399",
    "chat-0",
    "chat-400",
  ]);
  expect(ids.slice(0, 400).filter((id) => chatOf(id)?.unreadCount !== 5)).toEqual([]);
  expect(chatOf("chat-499")).toBe(untouched);
});

test("events that never pause are shown all the same", async () => {
  await openMainScreen();
  for (let count = 0; count < 30; count++) {
    await host.sends(message());
    await pass(10);
  }
  expect(chatOf(DM)?.unreadCount).toBeGreaterThan(20);
});

test("a burst's notifications are spread out, and none comes for a chat that was read meanwhile", async () => {
  const ids = Array.from({ length: 20 }, (_, index) => `chat-${index}`);
  await openMainScreen({ chats: ids.map((id) => aConversation({ id })) });
  setFocused(false);
  for (const conversationId of [...ids, "chat-18"]) await host.sends(message({ conversationId }));
  expect(notified()).toHaveLength(8);
  markedRead("chat-19");
  await happens();
  expect(notified().map(({ key }) => key)).toEqual(ids.slice(0, 19));
  expect(notified().at(-1)?.body).toContain("+1 more");
});

test("reading a chat in the middle of a burst is not undone by what was gathered", async () => {
  await openMainScreen();
  await host.sends(message());
  await host.sends(message());
  markedRead(DM);
  await happens(message());
  expect(chatOf(DM)?.unreadCount).toBe(1);
});

const activity = {
  type: "constellation:activity",
  constellationId: "cx",
  nebulaId: "nebula",
  conversationId: "talk",
  senderId: aFriend().id,
  mentions: [] as string[],
  alert: "message",
  nebulaName: "general",
  constellationName: "Owls",
  senderName: "Theo",
  senderAvatarVersion: null,
  preview: "Hoot",
} as const;

const FORUM = aNebula({ id: activity.nebulaId, kind: "forum" });

/** In a trail or a signal. */
const saidIn = (id: string): AppEventOf<"thread:message"> => ({
  type: "thread:message",
  constellationId: "cx",
  thread: aThread({ id, nebulaId: activity.nebulaId }),
  message: aMessage({ conversationId: "talk", senderId: activity.senderId, threadId: id }),
});

test.each([
  ["message", true, "Theo · #general", "Owls: Hoot"],
  ["mention", true, "Theo mentioned you", "Hoot"],
  ["message", false, "Theo · #general", "New message in Owls"],
  ["mention", false, "Theo mentioned you", "Mentioned you in Owls"],
] as const)("a nebula's %s, previews %s", async (alert, preview, title, body) => {
  await openMainScreen();
  setNotificationSettings({ enabled: true, preview });
  await happens({ ...activity, alert });
  const rich = {
    kind: alert,
    attribution: "Nimbro · Owls › #general",
    reply: "Reply in #general · Ctrl+Enter sends",
    buttons: [{ id: "read" }, { label: "Mute #general 1 h" }, { id: "mute-tomorrow" }],
  };
  expect(notified()).toMatchObject([{ key: "nebula:talk", title, body, rich }]);
});

test("nobody answers a forum from a notification, since that would belong to none of its signals", async () => {
  await openMainScreen();
  usePins.setState([{ constellation: aConstellationCard(), nebula: FORUM }], true);
  await happens(activity);
  expect(notified().map(({ rich }) => rich?.reply)).toEqual([undefined]);
});

test("a nebula is silent without an alert, for my own words, and while I look at it", async () => {
  await openMainScreen();
  await happens({ ...activity, alert: null }, { ...activity, senderId: ME });
  usePlace.setState({ viewingNebula: "talk" });
  setFocused(true);
  await happens(activity, saidIn("trail"), activity);
  expect([vi.mocked(playSound).mock.calls, notified()]).toEqual([[], []]);

  const close = openDialog();
  await happens(activity);
  close();
  expect([vi.mocked(playSound).mock.calls, notified()]).toEqual([[["constellationMessage"]], []]);

  setFocused(false);
  await happens(activity);
  expect([vi.mocked(playSound).mock.calls.length, notified().length]).toEqual([2, 1]);
});

test("of a forum that I look at, only what comes into the open signal is silent", async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  await openMainScreen();
  usePins.setState([{ constellation: aConstellationCard({ id: "cx" }), nebula: FORUM }], true);
  usePlace.setState({ viewingNebula: "talk" });
  setFocused(true);
  onTestFinished(noteShown("open"));
  const sounds: number[] = [];
  for (const events of [
    [saidIn("open"), activity],
    [activity, saidIn("open")],
    [saidIn("another"), activity],
    [activity, saidIn("another")],
    [saidIn("another"), saidIn("open"), { ...activity, alert: null }, activity],
  ]) {
    vi.mocked(playSound).mockClear();
    await happens(...events);
    sounds.push(vi.mocked(playSound).mock.calls.length);
  }
  expect(sounds).toEqual([0, 0, 1, 1, 0]);

  // Nothing tells where this one lies.
  await happens(activity);
  expect(playSound).not.toHaveBeenCalled();
  await pass(1000);
  expect(playSound).toHaveBeenCalledOnce();
});
