import { expect, test, vi } from "vitest";
import { buildEmojiData, type EmojiRecord, TONES, withTone } from "./data";
import { loadEmoji } from "./load";
import { searchEmoji } from "./search";

const toned = (...codes: string[]) => ({
  hexcode: codes.join("-"),
  unicode: String.fromCodePoint(...codes.map((code) => Number.parseInt(code, 16))),
});

const smileys = (...records: EmojiRecord[]) =>
  buildEmojiData(records.map((record) => ({ group: 0, ...record }))).categories;

test("records are put in order, without those that have no picture or no group to show", () => {
  const categories = smileys(
    { unicode: "🎅", label: "Father-Christmas: 2", tags: ["Father", "", "Red Hat"], order: 1 },
    { unicode: "😀", label: "grin" },
    { unicode: "\u{1fae9}", label: "too new" },
    { unicode: "🏻", label: "a part", group: 2 },
  );
  expect(categories.flatMap(({ emoji }) => emoji)).toEqual([
    { emoji: "😀", label: "grin", words: ["grin"] },
    { emoji: "🎅", label: "Father-Christmas: 2", words: ["father", "christmas", "2", "red hat"] },
  ]);
});

test("an emoji has all five single tones with their pictures, or none", () => {
  const mixed = toned("1FAF1", "1F3FB", "200D", "1FAF2", "1F3FF");
  const skins = TONES.map((tone) => toned("1F91D", tone));
  const [section] = smileys(
    { unicode: "🤝", label: "whole", skins: [mixed, ...skins.toReversed()] },
    { unicode: "🤝", label: "one is missing", skins: [mixed, ...skins.slice(1)] },
    { unicode: "🤝", label: "no picture", skins: [toned("1F600", "1F3FF"), ...skins] },
  );
  expect(section?.emoji.map((info) => [0, 1, 5].map((tone) => withTone(info, tone)))).toEqual([
    ["🤝", "🤝🏻", "🤝🏿"],
    ["🤝", "🤝", "🤝"],
    ["🤝", "🤝", "🤝"],
  ]);
});

test.each([
  [" CAT ", ["cat", "cat face", "caterpillar", "black cat", "tiger"]],
  ["fa  cat", ["cat face"]],
  ["at", []],
  ["  ", []],
])("a search for %j finds %j", (query, labels) => {
  const all = ["tiger", "black cat", "cat face", "caterpillar", "cat"];
  const sections = smileys(...all.map((label) => ({ unicode: "🐈", label, tags: ["cat"] })));
  expect(searchEmoji(sections, query).map(({ label }) => label)).toEqual(labels);
});

test("the data is loaded anew after a failure, and then once for all", async () => {
  vi.doMock("emojibase-data/en/compact.json", () => Promise.reject(new Error("Unreadable")));
  await expect(loadEmoji()).rejects.toThrow();
  vi.doUnmock("emojibase-data/en/compact.json");

  const [data, again] = await Promise.all([loadEmoji(), loadEmoji()]);
  expect(again).toBe(data);
  expect(data.byEmoji.get("👋")?.skins).toEqual(["👋🏻", "👋🏼", "👋🏽", "👋🏾", "👋🏿"]);
});
