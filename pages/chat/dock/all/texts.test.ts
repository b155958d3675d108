/*
 * Checks the words and the search of the list of all chats: how a time reads from a fixed now,
 * what finds a group, and how its last message is worded for each kind of sender.
 */
import { expect, test } from "vitest";
import { signIn } from "../../../../tests/pages/signIn";
import { aConversation, aMessage, aUser } from "../../../../tests/records";
import { clockTime } from "../../basics/times";
import { isChat, listTime, previewOf } from "./texts";

/**
 * Months count from 0, so 2 is March. The times are local, as the days in listTime are.
 */
const time = (day: number, hour: number, minute = 0) => new Date(2025, 2, day, hour, minute);
const NOW = time(10, 0, 10);

// Days are counted between midnights: 23:30 is just 40 minutes back, yet reads "Yesterday". March
// 4 is 6 days back and gets its weekday, March 3 is 7 and gets its date. A moment still to come
// reads as a clock time.
test.each([
  [time(10, 0, 5), clockTime(time(10, 0, 5).toISOString())],
  [time(12, 9), clockTime(time(12, 9).toISOString())],
  [time(9, 23, 30), "Yesterday"],
  [time(4, 1), "Tue"],
  [time(3, 23), "Mar 3"],
])("%s reads %s", (moment, expected) => {
  expect(listTime(moment.toISOString(), NOW.getTime())).toBe(expected);
});

const NOOR = aUser({ id: "noor", username: "night.owl", displayName: "Noor Haddad" });
const GROUP = aConversation({ kind: "group", partner: null, name: "Walkers", members: [NOOR] });

// "t.ow" lies in the middle of night.owl, so a match need not begin a word.
test.each([
  ["walk", true],
  ["haddad", true],
  ["t.ow", true],
  ["theo", false],
])("a group is found by its name and its people: %s", (query, isFound) => {
  expect(isChat(GROUP, query)).toBe(isFound);
});

test.each([
  ["a member", { senderId: "noor" }, "Noor: Hello"],
  ["somebody who has left", { senderId: "gone", body: " Good\n\nbye" }, "Good bye"],
  ["me", { senderId: aUser().id }, "You: Hello"],
  ["what was deleted", { deleted: true, body: "" }, "Message deleted"],
])("the last word of a group is from %s", (_, changes, expected) => {
  signIn();
  expect(previewOf({ ...GROUP, lastMessage: aMessage(changes) }, aUser())).toBe(expected);
});
