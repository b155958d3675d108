/*
 * Holds the words of the log to exact strings: how long ago something was, what was done and who
 * did it. Times are counted back from a fixed `NOW`, so the clock of the machine plays no part in
 * them. The pieces of `logLine` are joined without anything between them, so a missing or doubled
 * blank fails as well.
 */
import { expect, test } from "vitest";
import type { ModLogEntry } from "../../../../../bridge/records/constellations/NightWatch";
import { aFriend, aUser } from "../../../../../tests/records";
import { actorName, handle, logLine, modAgo, reasonName } from "./words";

const NOW = Date.parse("2025-03-07T12:00:00.000Z");

// Most rows sit at an edge: 59.9 s is still "just now" and 60 s is a minute; 172 799 s is a second
// short of two days, and at 172 800 s the date takes over. The negative one is a time slightly
// ahead of this clock.
test.each([
  [-5, "just now"],
  [59.9, "just now"],
  [60, "1 min ago"],
  [3599, "59 min ago"],
  [86_399, "23 h ago"],
  [172_799, "Yesterday"],
  [172_800, "Mar 5"],
])("%d seconds later it reads as %s", (seconds, text) => {
  expect(modAgo(new Date(NOW - seconds * 1000).toISOString(), NOW)).toBe(text);
});

/**
 * The target is there by default, also for actions that are about nobody, so the table shows where
 * `logLine` leaves it out.
 */
const entry = (changes: Partial<ModLogEntry>): ModLogEntry => ({
  id: "entry",
  action: "kicked",
  actor: null,
  by: null,
  target: { ...aFriend(), username: "bo" },
  details: {},
  createdAt: "2025-03-07T12:00:00.000Z",
  canUndo: false,
  ...changes,
});

// With `joins` given, the 30 minutes are not told, and the missing seconds and new accounts become
// 60 and 0. A count of 0 adds no brackets, and `hidden` keeps the name "A secret" out of the line.
// "stage_started" has no words of its own, so its underscore turns into a blank.
test.each<[string, ModLogEntry["details"], string]>([
  ["kicked", {}, "kicked @bo"],
  ["timed_out", { length: "1 hour" }, "timed out @bo for 1 hour"],
  ["joins_locked", { minutes: 45 }, "paused joins for 45 min"],
  ["joins_locked", { minutes: 90 }, "paused joins for 1.5 h"],
  [
    "joins_locked",
    { joins: 20, minutes: 30 },
    "paused joins (raid protection: 20 joins in 60 s, 0 new accounts)",
  ],
  ["messages_deleted", { count: 0 }, "deleted recent messages from @bo"],
  ["messages_deleted", { count: 3 }, "deleted recent messages from @bo (3)"],
  ["role_changed", { name: "Frog" }, "changed a role @bo “Frog”"],
  ["banned", { appeals: "later" }, "banned @bo · appeals after 7 days"],
  ["banned", { appeals: "now" }, "banned @bo"],
  [
    "automod_hidden",
    { word: "ladle", nebulaName: "spoons" },
    "held a message from @bo in #spoons · blocked word “ladle”",
  ],
  ["kicked", { nebulaName: "spoons" }, "kicked @bo"],
  [
    "message_deleted",
    { name: "A secret", hidden: true },
    "deleted a message from @bo in a nebula you can’t see",
  ],
  ["stage_started", {}, "stage started @bo"],
])("%s with %o", (action, details, line) => {
  const { verb, target, extra } = logLine(entry({ action, details }));
  expect(verb + target + extra).toBe(line);
});

// "moon" and "scam" stand for values that the code does not know: the first ends at the last
// fallback of `actorName`, the second comes back unchanged.
test("nobody is named who is not known, and the reason of a gone account is none", () => {
  const reasons = ["Spam", "account_removed", ""].map(
    (reason) => logLine(entry({ details: { reason } })).reason,
  );
  expect(reasons).toEqual(["Spam", null, null]);
  const me = aUser();
  const actors = [
    { actor: me, by: null },
    ...["safety", "automod", "moon"].map((by) => ({ actor: null, by })),
  ];
  expect(actors.map((each) => actorName(each, me.id))).toEqual([
    "You",
    "Safety",
    "AutoMod",
    "Nimbro",
  ]);
  expect([handle(null), reasonName("nsfw"), reasonName("scam")]).toEqual([
    "someone",
    "Not safe for this place",
    "scam",
  ]);
});
