import { expect, test } from "vitest";
import { customKey, isCustomReaction, onlyEmoji, splitCustomEmoji, typedFor } from "./inText";
import { cleanEmojiName } from "./names";

const ab = { id: crypto.randomUUID(), name: "ab" };
const cd = { id: crypto.randomUUID(), name: "cd" };

test.each([
  [":ab::cd:", [{ emoji: ab }, { emoji: cd }], true],
  [" :ab:\n", [{ text: " " }, { emoji: ab }, { text: "\n" }], true],
  [":ab:".repeat(4), Array(4).fill({ emoji: ab }), false],
  ["a:ab:b", [{ text: "a" }, { emoji: ab }, { text: "b" }], false],
  [":zz:cd: :AB:", [{ text: ":zz:cd: :AB:" }], false],
  ["", [{ text: "" }], false],
])("the pieces of %j, and whether it is shown large", (text, pieces, large) => {
  expect([splitCustomEmoji(text, [ab, cd]), onlyEmoji(text, [ab, cd])]).toEqual([pieces, large]);
});

test.each([
  [customKey(ab), ":ab:", false],
  [":ab:", ":ab:", true],
  ["#️⃣", "#️⃣", false],
])("the key %s is typed as %s; a custom reaction: %s", (key, typed, custom) => {
  expect([typedFor(key), isCustomReaction(key)]).toEqual([typed, custom]);
});

test.each([
  ["Café au lait", "cafe_au_lait"],
  [" :Party - Parrot: ", "party_parrot"],
  ["x".repeat(40), "x".repeat(32)],
  ["a", undefined],
  ["!!!", undefined],
])("%j makes the name %s", (raw, name) => {
  expect(cleanEmojiName(raw)).toBe(name);
});
