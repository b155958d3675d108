/*
 * Renders each slide of a made-up year to plain text and compares the whole list, so that order,
 * wording, plurals and left-out slides are checked together.
 */
import { render } from "@testing-library/react";
import { expect, test } from "vitest";
import type { YearInGlow } from "../../../bridge/records/YearInGlow";
import { yearSlides } from "./slides";

/**
 * The numbers sit at the edges: 1 for the singular, 0 for the plural, 119 as the last count told
 * in minutes, and 1200 to show that GIFs are written without grouping.
 */
const QUIET: YearInGlow = {
  year: 2025,
  soFar: false,
  messagesSent: 1,
  busiestDay: null,
  people: [],
  topFriends: [],
  topGroup: null,
  longestGlow: null,
  callMinutes: 119,
  calls: 1,
  photosSent: 0,
  gifsSent: 1200,
  topEmoji: [],
};

const person = (id: string) => ({ id, displayName: `Friend ${id}`, avatarVersion: null });

/**
 * Text of neighboring elements runs together without spaces, which is why the expected strings
 * read "Glow1 message".
 */
const told = (changes: Partial<YearInGlow>) =>
  yearSlides({ ...QUIET, ...changes }).map(({ kicker, content }) => [
    kicker,
    render(content).container.textContent,
  ]);

test("a year without friends, glow and emoji has three slides", () => {
  expect(told({})).toEqual([
    ["Your 2025", "Year in Glow1 message sent"],
    ["On calls", "119 minutesacross 1 call · 0 photos · 1200 GIFs"],
    ["Thanks for glowing", "See you in 2026 "],
  ]);
});

test("a full year names its people, and leaves out those it does not know", () => {
  // Friend "a" is missing from people on purpose: the list of friends skips that entry, while the
  // longest glow falls back to "a friend". 150 minutes are 2.5 hours and round to 3.
  const full = {
    soFar: true,
    messagesSent: 12_480,
    busiestDay: { day: "2025-12-31", messages: 1312 },
    people: [person("b"), person("c")],
    topFriends: ["a", "b", "c"].map((userId) => ({ userId, messages: 2000 })),
    topGroup: { name: "Night owls", messages: 1904 },
    longestGlow: { userId: "a", days: 128 },
    callMinutes: 150,
    calls: 0,
    topEmoji: [{ emoji: "🧡", count: 1402 }],
  };
  // Emoji are not part of the text content, which leaves the bare spaces beside them.
  expect(told(full)).toEqual([
    [
      "Your 2025 so far",
      "Year in Glow12,480 messages sentYour busiest day was December 31 with 1312 messages.",
    ],
    [
      "Who you glowed with most",
      "FBFriend b2,000 messagesFCFriend c2,000 messagesFavorite group: Night owls (1,904 messages)",
    ],
    ["Your longest glow", "128 dayswith a friend"],
    ["On calls", "3 hoursacross 0 calls · 0 photos · 1200 GIFs"],
    ["Your top emoji", " 1,402 times"],
    ["Thanks for glowing", "See you in December "],
  ]);
});
