import { expect, test } from "vitest";
import { aConstellationCard } from "../../../../tests/constellationRecords";
import { hintOf } from "./hint";

const quiet = aConstellationCard();
const unread = aConstellationCard({ unreadCount: 150 });
const called = aConstellationCard({ unreadCount: 3, mentionCount: 2 });

test.each([
  ["nothing", [quiet], 0, ""],
  ["how many have news", [quiet, unread, unread], 0, "2"],
  ["no more than nine", Array(12).fill(unread), 0, "9+"],
  ["that somebody calls me", [unread, called], 0, "@"],
  ["what waits in the inbox before all else", [unread, called], 4, "4"],
  ["no more than nine there either", [quiet], 10, "9+"],
])("the edge tells %s", (_, cards, waiting, expected) => {
  expect(hintOf(cards, waiting)).toBe(expected);
});
