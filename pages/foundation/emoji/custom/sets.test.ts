import { renderHook } from "@testing-library/react";
import { expect, test } from "vitest";
import { REFUSED } from "../../../../bridge/records/ApiResult";
import { host } from "../../../../tests/pages/host";
import type { EmojiSet } from "./api";
import { emojiIdsFor, usableSets, useEmojiSets } from "./sets";

/** Names that begin with "own" stay in their constellation. */
const aSet = (id: string, names: string[]): EmojiSet => ({
  constellation: { id, name: id },
  emoji: names.map((name) => ({ id: `${id}/${name}`, name, outside: !name.startsWith("own") })),
  stickers: [],
});

const many = Array.from({ length: 31 }, (_, index) => `e${index}`);
const owls = aSet("owls", ["wave", ...many]);
const moths = aSet("moths", ["wave", "own_lamp"]);
const sets = [owls, moths, aSet("bats", ["own_cave"])];

test.each([
  [null, [owls, aSet("moths", ["wave"])]],
  ["moths", [moths, owls]],
])("what is usable in %s", (place, usable) => {
  expect(usableSets(sets, place)).toEqual(usable);
});

test("the sets load on first use, follow the server, and give a message its ids", async () => {
  const loads = () => host.calls("constellations.request");
  const text = "hi :wave: and :Wave: and :own_lamp: and :wave:";
  expect(emojiIdsFor(text, "moths")).toEqual([]);

  const answer = host.holds("constellations.request");
  const { result } = renderHook(useEmojiSets);
  renderHook(useEmojiSets);
  await host.announces("onEvent", { type: "constellations:changed" });
  await answer({ ok: true, data: { sets } });
  expect(loads().map((call) => call.slice(0, 2))).toEqual(
    // The second, since the answer to the first may be from before the change.
    Array(2).fill(["GET", "/emoji/mine"]),
  );
  expect(emojiIdsFor(text, "moths")).toEqual(["moths/wave", "moths/own_lamp"]);
  expect(emojiIdsFor(text, null)).toEqual(["owls/wave"]);
  expect(emojiIdsFor(many.map((name) => `:${name}:`).join(""), null)).toHaveLength(30);

  await host.sends({ type: "connection", connected: false });
  for (const [at, useless] of [REFUSED, { ok: true, data: {} } as const].entries()) {
    host.answers("constellations.request", useless);
    await host.sends({ type: "connection", connected: true });
    expect([loads().length, result.current]).toEqual([3 + at, sets]);
  }
  expect(emojiIdsFor(text, null)).toEqual(["owls/wave"]);

  host.answers("constellations.request", { ok: true, data: { sets: [owls] } });
  await host.announces("onEvent", { type: "emoji:changed", constellationId: "moths" });
  expect(result.current).toEqual([owls]);
});
