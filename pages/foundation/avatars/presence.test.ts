/*
 * Checks the words for a person's presence against a fixed `NOW`, so that no result hangs on the
 * real clock. Times are written as seconds before it, and a negative number lies ahead. Expected
 * phrases and dates come from the same `Intl` settings as the code uses, so the tests hold in any
 * locale.
 */
import { expect, test } from "vitest";
import type { Presence } from "../../../bridge/records/Presence";
import { aPresence } from "../../../tests/records";
import { presenceHeader, presenceLine, seenSince } from "./presence";
import { playedFor, timeAgo } from "./timeTexts";

const NOW = Date.parse("2025-03-10T12:00:00Z");
const ago = (seconds: number) => new Date(NOW - seconds * 1000).toISOString();
const chess = (minutes: number) => ({ name: "Chess", since: ago(minutes * 60) });

// In the language of the machine.
const relative = new Intl.RelativeTimeFormat(undefined, { numeric: "auto" });
const day = (iso: string) =>
  new Date(iso).toLocaleDateString(undefined, { month: "short", day: "numeric" });

// The rows sit on the edges: -90 / 60 is -1.5, which `Math.round` takes up to -1, and exactly
// seven days is no longer below the last unit, so it becomes a date.
test.each([
  [59, "just now"],
  [90, relative.format(-1, "minute")],
  [-3600, relative.format(1, "hour")],
  [86_400, relative.format(-1, "day")],
  [604_800, `on ${day(ago(604_800))}`],
])("%i seconds ago is %s", (seconds, text) => {
  expect(timeAgo(ago(seconds), NOW)).toBe(text);
});

// Minutes are rounded down, so 0.9 counts as none, and a start that can't be read is treated
// alike.
test("how long a game has been played", () => {
  const games = [{ name: "Go", since: "?" }, ...[0.9, 45, 60, 125].map(chess)];
  expect(games.map((game) => playedFor(game, NOW))).toEqual([
    "just started",
    "just started",
    "45m",
    "1h",
    "2h 5m",
  ]);
});

// A last-seen time two hours ahead reads "just now" because `now` is raised to meet it; one that
// can't be read falls back to "Offline".
test.each<[Partial<Presence>, string, string]>([
  [{}, "Online", "Online"],
  [{ mobile: true }, "Active on mobile", "Active on mobile"],
  [{ status: "away", mobile: true }, "Away", "Away · on mobile"],
  [{ statusText: "Tea", mobile: true }, "Tea", "Active on mobile · Tea"],
  [
    { status: "dnd", mobile: true, statusText: "Tea", activity: chess(65) },
    "Playing Chess",
    "Do not disturb · on mobile · Playing Chess · 1h 5m",
  ],
  [{ status: "offline", mobile: true, activity: chess(5) }, "Offline", "Offline"],
  [{ status: "offline", lastSeenAt: ago(5) }, "Last seen just now", "Last seen just now"],
  [{ status: "offline", lastSeenAt: ago(-7200) }, "Last seen just now", "Last seen just now"],
  [{ status: "offline", lastSeenAt: "?" }, "Offline", "Offline"],
])("%j reads %j in a list and %j over a chat", (changes, ...texts) => {
  const presence = aPresence(changes);
  expect([presenceLine(presence, NOW), presenceHeader(presence, NOW)]).toEqual(texts);
});

// With 199 messages after it, the partner's is the oldest of the 200 looked at; with 200 after it,
// it drops out and the old time stays.
test.each([
  ["a later message", 10, 199, 10],
  ["an earlier message", 900, 0, 600],
  ["a later message that is too far back", 10, 200, 600],
])("last seen, after %s", (_, written, mineSince, seen) => {
  const messages = [
    { senderId: "theo", createdAt: ago(written) },
    ...Array.from({ length: mineSince }, () => ({ senderId: "me", createdAt: ago(1) })),
  ];
  const offline = aPresence({ status: "offline", lastSeenAt: ago(600) });
  expect(seenSince(offline, messages, "theo")).toEqual({ ...offline, lastSeenAt: ago(seen) });
});
