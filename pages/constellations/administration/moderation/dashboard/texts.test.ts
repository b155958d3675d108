/*
 * Checks the title and the line of each kind of waiting item against whole sentences. The builders
 * fill in a complete record, so a row of the table names just what matters to its case. Both texts
 * are compared in one go, so a failure shows the two together.
 */
import { expect, test } from "vitest";
import type {
  AppealItem,
  HeldItem,
  ReportItem,
} from "../../../../../bridge/records/constellations/NightWatch";
import { aFriend } from "../../../../../tests/records";
import { lineOf, titleOf } from "./texts";

const NOON = "2025-03-03T12:00:00.000Z";
const waiting = { id: "1", createdAt: NOON, target: aFriend(), nebula: null, excerpt: "Hi" };
/**
 * Full names go in and first words come out: "Ann Lee" is expected as "Ann".
 */
const named = (displayName: string) => ({ ...aFriend(), displayName });

const aReport = (changes: Partial<ReportItem>): ReportItem => ({
  ...waiting,
  kind: "report",
  reason: "nsfw",
  reporters: [named("Ann Lee"), named("Bo")],
  reportCount: 2,
  assignedTo: null,
  messageLive: true,
  ...changes,
});

const aHold = (reason: string, detail: string | null = null): HeldItem => ({
  ...waiting,
  kind: "held",
  nebula: { name: "general" },
  reason,
  detail,
});

const anAppeal: AppealItem = { ...waiting, kind: "appeal", bannedAt: NOON, banReason: "Newts" };

const who = `@${aFriend().username}`;

// The report rows cover as many names as reporters, more reporters than names, a single other one,
// and none at all. They also take in a missing target and a deleted message.
test.each([
  [aReport({}), "Report: not safe for this place", `Reported by Ann, Bo · ${who}`],
  [
    aReport({ reportCount: 5, messageLive: false }),
    "Report: not safe for this place",
    `Reported by Ann, Bo and 3 others · ${who} · already deleted`,
  ],
  [
    aReport({ reportCount: 3, reason: "scam", target: null }),
    "Report: scam",
    "Reported by Ann, Bo and 1 other · someone",
  ],
  [
    aReport({ reporters: [], reportCount: 0, reason: "spam" }),
    "Report: spam",
    `Reported by a member · ${who}`,
  ],
  [
    aHold("mentions"),
    "Mention cap: many people in one message",
    `${who} in #general · nobody else saw it`,
  ],
  [
    aHold("word", "newt"),
    "AutoMod held a message",
    `${who} in #general · blocked word “newt” · nobody else saw it`,
  ],
  [anAppeal, `Appeal from ${who}`, "Banned 1 h ago · reason “Newts”"],
])("%j is told in words", (item, title, line) => {
  // The clock stands 3,600,000 ms after noon, which makes the ban "1 h ago".
  expect([titleOf(item), lineOf(item, Date.parse(NOON) + 3_600_000)]).toEqual([title, line]);
});
