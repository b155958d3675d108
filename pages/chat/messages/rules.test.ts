import { expect, test } from "vitest";
import type { Message } from "../../../bridge/records/Message";
import { aMessage } from "../../../tests/records";
import { threadAgo } from "../basics/times";
import { bridgedText, canForward, isEditable, voiceCardFor, whoReacted } from "./rules";

const ROLL = { total: 7, expression: "2d6", label: null, breakdown: "3 + 4", dice: [] };

test.each<[string, Partial<Message>, { edit: boolean; forward: boolean }]>([
  ["my text", {}, { edit: true, forward: true }],
  ["another's text", { senderId: "ana" }, { edit: false, forward: true }],
  ["a deleted message", { deleted: true }, { edit: false, forward: false }],
  ["an event", { event: { type: "left" } }, { edit: false, forward: false }],
  ["a lantern", { lantern: true }, { edit: true, forward: false }],
  ["a roll", { roll: ROLL }, { edit: false, forward: true }],
])("what may be done with %s", (_, changes, allowed) => {
  const message = aMessage({ senderId: "me", ...changes });
  expect({ edit: isEditable(message, "me"), forward: canForward(message) }).toEqual(allowed);
});

test.each([
  [["me"], "You"],
  [["me", "Ana"], "You and Ana"],
  [["Ana", "Ben", "Cy", "Dee", "Eve"], "Ana, Ben, Cy, Dee and Eve"],
])("%j reacted", (userIds, text) => {
  expect(whoReacted(userIds, "me", (id) => id)).toBe(text);
});

test("a relay's prefix is cut only when it fits the body", () => {
  const texts = [0, 5, 7, 8].map((skip) => bridgedText("Ana: hi", { name: "Ana", skip }));
  expect(texts).toEqual(["Ana: hi", "hi", "", "Ana: hi"]);
});

test.each([
  ["see you in the LOUNGE!", "Lounge"],
  ["the loungers", undefined],
  ["loungers, to the lounge", "Lounge"],
  ["élounge", undefined],
  ["come to q&a (open)", "Q&A (open)"],
  ["come to q&a open", undefined],
])("the voice card of %j", (body, name) => {
  const voiceCards = ["Lounge", "Q&A (open)"].map((name) => ({ id: name, name }));
  expect(voiceCardFor({ voiceCards }, body)?.name).toBe(name);
});

test.each([
  [-5, "just now"],
  [59.9, "59 min ago"],
  [90, "1 h ago"],
  [30 * 60, "yesterday"],
  [49 * 60, "Mar 3"],
])("a trail's last reply, %d minutes on", (minutes, text) => {
  const last = new Date(2025, 2, 3, 12);
  expect(threadAgo(last.toISOString(), last.getTime() + minutes * 60_000)).toBe(text);
});
