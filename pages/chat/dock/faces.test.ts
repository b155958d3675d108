/*
 * Builds a list with one chat for each rule of the dock and checks the ids, and their order, that
 * faceIds gives for it.
 */
import { expect, test } from "vitest";
import type { Conversation } from "../../../bridge/records/Conversation";
import { aConversation, aMessage } from "../../../tests/records";
import { faceIds } from "./faces";

/**
 * Takes days of one digit only.
 */
const at = (day: number) => `2025-03-0${day}T12:00:00.000Z`;
const chat = (id: string, day: number, changes: Partial<Conversation> = {}) =>
  aConversation({ id, activityAt: at(day), ...changes });
const listOf = (...chats: Conversation[]) => ({
  ids: chats.map(({ id }) => id),
  byId: new Map(chats.map((each) => [each.id, each])),
});

/**
 * "closed" was closed after its last message, "open again" before it, which is why the latter
 * counts as open.
 */
const LIST = listOf(
  ...[1, 2, 3, 4, 5].map((day) => chat(`day ${day}`, day)),
  chat("closed", 9, { closedAt: at(9), lastMessage: aMessage({ createdAt: at(8) }) }),
  chat("open again", 9, { closedAt: at(8), lastMessage: aMessage({ createdAt: at(9) }) }),
  chat("pinned last", 1, { pinnedAt: at(3) }),
  chat("pinned first", 1, { pinnedAt: at(2) }),
  chat("group", 1, { kind: "group", partner: null }),
);

test("pinned chats come first, then the latest, then what else is open", () => {
  // Eight DMs are eligible and six fit, so days 2 and 1 drop out. The earlier pin leads.
  const first = ["pinned first", "pinned last", "open again", "day 5", "day 4", "day 3"];
  expect(faceIds(LIST, [], "dm")).toEqual(first);
  // Just "closed" is added to the DMs: "day 5" is there already, "group" is of the other kind and
  // "gone" is not in the list.
  const open = ["closed", "day 5", "group", "gone"];
  expect(faceIds(LIST, open, "dm")).toEqual([...first, "closed"]);
  expect(faceIds(LIST, open, "group")).toEqual(["group"]);
});
