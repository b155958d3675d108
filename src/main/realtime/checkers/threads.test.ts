/*
 * Checks what remains of thread events: which fields are required, what stands in for absent ones,
 * and where texts and lists are cut. A row pairs a change of the payload with the change expected
 * in the result, or null for a dropped event.
 */
import { cut, kept, testEvent } from "../../../../tests/host/events";
import { aMessage } from "../../../../tests/records";

const constellationId = "c";
const needs = { id: "t", nebulaId: "n", title: "" };
const defaults = {
  parentMessageId: null,
  tagIds: [],
  authorId: null,
  replyCount: 0,
  createdAt: "",
  lastMessageAt: "",
  closed: false,
  pinned: false,
  answerMessageId: null,
  preview: null,
  recentIds: [],
  following: false,
  unread: 0,
};

// Of the recent ids the number is skipped, then the first three of four texts stay. The last row
// shows that a viewer's own fields are reset whatever was sent, and that an author id of 65
// characters becomes null.
testEvent("thread:updated", { within: ["thread", { constellationId }], needs, defaults }, [
  kept({
    parentMessageId: "m",
    authorId: "u",
    answerMessageId: "a",
    closed: true,
    replyCount: 5e6,
  }),
  cut("title", 120),
  cut("preview", 200),
  [{ recentIds: [1, "a", "b", "c", "d"] }, { recentIds: ["a", "b", "c"] }],
  [{ following: true, unread: 3, authorId: "x".repeat(65) }, {}],
]);

testEvent(
  "thread:message",
  { needs: { constellationId, thread: { ...needs, ...defaults }, message: aMessage() } },
  [[{ message: aMessage({ senderId: "" }) }, null]],
);

testEvent(
  "thread:deleted",
  { needs: { constellationId, nebulaId: "n", threadId: "t" }, defaults: { parentMessageId: null } },
  [kept({ parentMessageId: "m" })],
);
