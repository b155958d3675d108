import { expect, test } from "vitest";
import type { SystemEvent } from "../../../bridge/records/SystemEvent";
import { aConversation, aMessage, anAttachment, aUser } from "../../../tests/records";
import { attachmentSummary, fileTypeLabel, formatSize, quoteSummary } from "./attachments";
import { eventText, roughDuration } from "./events";
import { isClosed, isMuted, mutedLabel, muteUntil } from "./mute";
import {
  clockTime,
  continuesGroup,
  dayLabel,
  monthAndDay,
  pinnedWhen,
  shortWeekday,
  sinceLabel,
} from "./times";
import { chatTitle, listNames, sortGroups, typingText } from "./titles";

const local = (day: number, clock: string) => new Date(`2025-03-0${day}T${clock}`).toISOString();
const group = (changes = {}) => aConversation({ kind: "group", partner: null, ...changes });

test.each([
  ["", 3, ""],
  ["A", 3, "A"],
  ["ABC", 3, "A, B and C"],
  ["ABCD", 3, "A, B and 2 others"],
  ["ABCD", 4, "A, B, C and D"],
])("lists the names %j, at most %i", (names, max, text) => {
  expect(listNames([...names], max)).toBe(text);
});

test("titles chats and says who types", () => {
  const members = [aUser(), aUser({ displayName: " ", username: "kit" })];
  const chats = [
    aConversation(),
    group({ name: "Pond" }),
    group({ members }),
    group({ members: [] }),
  ];
  expect(chats.map(chatTitle)).toEqual(["Theo Lindqvist", "Pond", "Mira and kit", "Just you"]);
  expect(["", "A", "ABC", "ABCD"].map((names) => typingText([...names]))).toEqual([
    "",
    "A is typing…",
    "A, B and C are typing…",
    "Several people are typing…",
  ]);
});

test("groups without a place come first, the newest on top", () => {
  const groups = [
    group({ id: "second", groupPosition: 1 }),
    group({ id: "old", joinedAt: local(1, "12:00"), activityAt: local(9, "12:00") }),
    group({ id: "first", groupPosition: 0 }),
    group({ id: "new", activityAt: local(2, "12:00") }),
  ];
  expect(sortGroups(groups).map(({ id }) => id)).toEqual(["new", "old", "first", "second"]);
});

const call = { type: "call", video: false, durationSec: null } as const;

test.each<[string, SystemEvent, string]>([
  ["me", { type: "created", name: "Pond" }, "You started the group “Pond”"],
  ["Al", { type: "renamed", name: "" }, "Al removed the group name"],
  ["Al", { type: "added", userIds: ["Bo", "me"] }, "Al added Bo and you"],
  [
    "Al",
    { type: "callAdd", userIds: ["Bo"], movedTo: "g" },
    "Al added Bo to the call. It carries on in a new group.",
  ],
  ["Al", { type: "cxJoined", name: "Pond" }, "Al joined Pond. Say hi!"],
  ["me", { type: "cxJoined", name: "Pond" }, "You joined Pond"],
  ["Al", { type: "unknown" }, ""],
  ["Al", { type: "cxMilestone", name: "Pond", years: 2 }, "🎂 Pond turns 2 today!"],
  ["Al", { ...call, status: "ended", durationSec: 0 }, "Voice call · 1 sec"],
  ["Al", { ...call, status: "ended", video: true }, "Video call"],
  ["Al", { ...call, status: "missed" }, "You missed a voice call from Al"],
  ["me", { ...call, status: "declined" }, "Your voice call wasn't answered"],
])("tells of %s: %j", (actor, event, text) => {
  expect(eventText(event, actor, "me", (id) => id)).toBe(text);
});

test("rounds durations and sizes, and names file types", () => {
  expect([59, 90, 3570, 5400].map(roughDuration)).toEqual([
    "59 sec",
    "2 min",
    "1 hr",
    "1 hr 30 min",
  ]);
  expect([1023, 1024, 1_048_575, 1_048_576].map(formatSize)).toEqual([
    "1023 B",
    "1 KB",
    "1024 KB",
    "1.0 MB",
  ]);
  expect(["a.b.pdf", ".env", "a.torrent", "a.", "a"].map(fileTypeLabel)).toEqual([
    "PDF",
    "File",
    "File",
    "File",
    "File",
  ]);
});

test("names days by the calendar, and no day for a time that can't be read", () => {
  const now = Date.parse(local(4, "00:10"));
  expect([local(4, "23:00"), local(3, "00:00"), "soon"].map((iso) => dayLabel(iso, now))).toEqual([
    "Today",
    "Yesterday",
    "",
  ]);
  expect(dayLabel(local(2, "23:59"), now)).not.toMatch(/Yesterday|2025/);
  expect(dayLabel("2024-06-15T12:00:00Z", now)).toContain("2024");
});

test("a time that one left at is told the longer, the further back it lies", () => {
  const left = local(3, "15:05");
  const time = clockTime(left);
  const looks = [local(3, "23:59"), local(4, "00:00"), local(9, "15:04"), local(9, "15:05")];
  const labelsOf = (labelOf: typeof sinceLabel) =>
    looks.map((now) => labelOf(left, Date.parse(now)));
  const named = `${shortWeekday(left)} ${time}`;
  expect(labelsOf(sinceLabel)).toEqual([time, named, named, `${monthAndDay(left)}, ${time}`]);
  expect(labelsOf(pinnedWhen)).toEqual([time, named, named, monthAndDay(left)]);
});

test.each([
  ["4:59 later", "12:00:00", { createdAt: local(3, "12:04:59") }, true],
  ["5:00 later", "12:00:00", { createdAt: local(3, "12:05:00") }, false],
  ["past midnight", "23:59:00", { createdAt: local(4, "00:00:00") }, false],
  ["from another", "12:00:00", { senderId: "other" }, false],
  ["relayed", "12:00:00", { bridged: { name: "Kit", skip: 0 } }, false],
])("joining the group above: %s", (_, clock, changes, joins) => {
  const previous = aMessage({ createdAt: local(3, clock) });
  expect(continuesGroup(previous, { ...previous, ...changes })).toBe(joins);
});

test("a mute ends at its time and says when; a newer message opens a closed chat", () => {
  const now = Date.parse(local(3, "12:00"));
  const [soon, tomorrow] = [muteUntil("1h", now), muteUntil("24h", now)];
  expect([now, Date.parse(soon)].map((at) => isMuted({ mutedUntil: soon }, at))).toEqual([
    true,
    false,
  ]);
  expect([soon, tomorrow, muteUntil("forever")].map((until) => mutedLabel(until, now))).toEqual([
    `Muted until ${clockTime(soon)}`,
    `Muted until ${shortWeekday(tomorrow)} ${clockTime(tomorrow)}`,
    "Muted until you unmute it",
  ]);
  const lastMessages = [null, aMessage({ createdAt: soon }), aMessage({ createdAt: tomorrow })];
  expect(lastMessages.map((lastMessage) => isClosed({ closedAt: soon, lastMessage }))).toEqual([
    true,
    true,
    false,
  ]);
});

const file = anAttachment();
const photo = anAttachment({ kind: "image" });
const sticker = { ...photo, sticker: true };
const video = anAttachment({ video: { width: 1, height: 1, durationMs: 1 } });

test.each([
  ["", []],
  ["Sticker", [sticker]],
  ["2 photos", [sticker, sticker]],
  ["Voice message (1:00)", [anAttachment({ voice: { durationMs: 59_600, peaks: [] } })]],
  ["2 videos", [video, video]],
  ["2 files", [video, file]],
  ["notes.txt", [file]],
  ["2 attachments", [photo, file]],
])("sums attachments up as %j", (text, attachments) => {
  expect(attachmentSummary(attachments)).toBe(text);
});

test("a quote counts the attachments that it doesn't name", () => {
  expect(quoteSummary({ ...photo, voice: false, video: false, count: 3 })).toBe("Photo and 2 more");
});
