import { expect, test } from "vitest";
import { aConversation, aMessage, anAttachment, aUser } from "../../../tests/records";
import { cleanConversations, cleanMessage, cleanPeople } from "./cleanMessage";

test("a sound message comes through as it is, without what nobody knows", () => {
  const message = aMessage({
    clientId: null,
    replyTo: { id: "a", senderId: "b", body: "Hi", deleted: false, attachment: null },
    attachments: [anAttachment({ voice: { durationMs: 900, peaks: [0, 100] } })],
    reactions: [{ emoji: "🔥", userIds: ["b"] }],
    event: { type: "call", status: "ended", video: true, durationSec: 4 },
    poll: { question: "Tea?", options: [{ text: "Yes", votes: [] }], multi: false, closedAt: null },
    mentions: ["b"],
  });
  expect(cleanMessage({ ...message, surprise: 1 })).toStrictEqual(message);
});

test.each([
  [null],
  ["text"],
  [[]],
  [{ ...aMessage(), id: 7 }],
  [aMessage({ conversationId: "" })],
  [aMessage({ createdAt: "soon" })],
])("%j is no message", (value) => expect(cleanMessage(value)).toBeNull());

test.each([
  [{ body: { text: "Hi" }, editedAt: "soon", deleted: "no" }, { body: "" }],
  [{ attachments: "none", reactions: null, replyTo: 3, mentions: {} }, {}],
  [
    { attachments: [null, { id: "a", kind: "hologram", size: -1 }] },
    { attachments: [{ id: "a", kind: "file", name: "File", size: 0 }] },
  ],
  [
    { reactions: [{ emoji: "🔥" }, { userIds: [] }] },
    { reactions: [{ emoji: "🔥", userIds: [] }] },
  ],
  [{ event: { type: "constructor" } }, {}],
  [{ event: { type: "added" } }, { event: { type: "added", userIds: [] } }],
  [{ poll: { question: "Tea?", options: [null, { text: "No" }] }, game: { kind: "chess" } }, {}],
])("mends %j", (broken, mended) => {
  expect(cleanMessage({ ...aMessage(), ...broken })).toStrictEqual({ ...aMessage(), ...mended });
});

test("a broken person or chat costs only itself, and a broken last message not even its chat", () => {
  expect(cleanPeople([null, aUser(), { id: "a" }])).toEqual([aUser()]);
  expect(cleanPeople(undefined)).toEqual([]);
  const whole = aConversation({ lastMessage: aMessage(), closedAt: null, groupPosition: 0 });
  const list = [whole, { id: "a" }, { ...aConversation(), lastMessage: { body: 1 } }];
  expect(cleanConversations(list)).toStrictEqual([whole, aConversation()]);
});
