/*
 * Checks how the record readers treat good and damaged input. A sound message passes unchanged,
 * one without its essentials is `UNFIT`, and damage elsewhere is mended or dropped. The last test
 * applies the same idea to lists of people and chats.
 */
import { expect, test } from "vitest";
import { aConversation, aMessage, anAttachment, aUser } from "../../tests/records";
import { listOf, UNFIT } from "../shape";
import { conversation } from "./Conversation";
import { message } from "./Message";
import { user } from "./User";

test("a sound message comes through as it is, without what nobody knows", () => {
  // The link's address runs past 3,000 characters, so a reader that cut it short would fail here.
  const sound = aMessage({
    clientId: null,
    replyTo: { id: "a", senderId: "b", body: "Hi", deleted: false, attachment: null },
    attachments: [anAttachment({ voice: { durationMs: 900, peaks: [0, 100] } })],
    reactions: [{ emoji: "🔥", userIds: ["b"] }],
    event: { type: "call", status: "ended", video: true, durationSec: 4 },
    poll: { question: "Tea?", options: [{ text: "Yes", votes: [] }], multi: false, closedAt: null },
    linkPreview: { url: `https://night.garden/?${"x".repeat(3000)}`, title: "" },
    roll: { expression: "d20", label: null, total: 20, breakdown: "20", dice: [{ crit: true }] },
    mentions: ["b"],
  });
  // `surprise` must vanish. The strict comparison also fails on a key left behind as `undefined`.
  expect(message({ ...sound, surprise: 1 })).toStrictEqual(sound);
});

// The first three are not message objects at all; the others are whole messages with one essential
// field spoiled.
test.each([
  [null],
  ["text"],
  [[]],
  [{ ...aMessage(), id: 7 }],
  [aMessage({ conversationId: "" })],
  [aMessage({ createdAt: "soon" })],
])("%j is no message", (value) => expect(message(value)).toBe(UNFIT));

// Each pair holds the damage and what should differ from a plain message afterwards; `{}` means
// nothing. Lists differ: one bad reaction goes alone, but one bad poll option takes the whole poll
// along. Of 65 voice peaks, 64 stay.
test.each([
  [{ body: { text: "Hi" }, editedAt: "soon", deleted: "no" }, { body: "" }],
  [{ attachments: "none", reactions: null, replyTo: 3, mentions: {} }, {}],
  [
    { attachments: [null, { id: "a", kind: "hologram", size: -1 }] },
    { attachments: [{ id: "a", kind: "file", name: "File", size: 0 }] },
  ],
  [
    { attachments: [anAttachment({ voice: { durationMs: 9, peaks: Array(65).fill(1) } })] },
    { attachments: [anAttachment({ voice: { durationMs: 9, peaks: Array(64).fill(1) } })] },
  ],
  [
    { reactions: [{ emoji: "🔥" }, { userIds: [] }] },
    { reactions: [{ emoji: "🔥", userIds: [] }] },
  ],
  [{ event: { type: "constructor" } }, { event: { type: "unknown" } }],
  [{ event: "left" }, {}],
  [{ event: { type: "added" } }, { event: { type: "added", userIds: [] } }],
  [{ poll: { question: "Tea?", options: [null, { text: "No" }] }, game: { kind: "chess" } }, {}],
  [{ game: { kind: "tictactoe", x: "a", board: [null, "X", "O"] } }, {}],
  [{ game: { kind: "trivia", host: "a", questions: [], current: 0 } }, {}],
  [{ game: { kind: "wordguess", maxGuesses: "six" } }, {}],
  [{ forwarded: { name: "Noor", at: "soon" } }, { forwarded: { name: "Noor", at: null } }],
  [{ roll: { expression: "d20", total: "20", breakdown: "20" } }, {}],
])("mends %j", (broken, mended) => {
  expect(message({ ...aMessage(), ...broken })).toStrictEqual({ ...aMessage(), ...mended });
});

test("a broken person or chat costs only itself, and a broken last message not even its chat", () => {
  expect(listOf(user)([null, aUser(), { username: "a" }])).toEqual([aUser()]);
  // The null and the 0 are here because both are real values that must survive reading.
  const whole = aConversation({ lastMessage: aMessage(), closedAt: null, groupPosition: 0 });
  // The second chat has only an id and is dropped; the third loses just its last message.
  const list = [whole, { id: "a" }, { ...aConversation(), lastMessage: { body: 1 } }];
  expect(listOf(conversation)(list)).toStrictEqual([whole, aConversation()]);
});
