/*
 * Checks how a channel finds its nebula by name, and what a new nebula is called.
 */
import { expect, test } from "vitest";
import { matchKey, newNebulaName, suggestNebula } from "./pairing";

// "general" and "general-chat" are compared as 7 and 11 letters: 4 more, where 2 are allowed.
// "gen" is too short for likeness. A lone emoji leaves no key, so it doesn't even match itself.
test.each([
  // The same name wins wherever it stands.
  ["general", ["general-chat", "general"], "general"],
  ["announcements", ["announcement"], "announcement"],
  ["general", ["general-chat"], undefined],
  ["gen", ["general", "gene"], undefined],
  ["Café", ["cafe"], undefined],
  ["café", ["CAFÉ"], "CAFÉ"],
  ["📰-news", ["news"], "news"],
  ["🦎", ["🦎", ""], undefined],
  ["newts", ["taken newts", "newts"], "newts"],
])("the channel %j goes with %j of %j", (channel, names, expected) => {
  const nebulas = names.map((name) => ({ id: name, name }));
  const taken = new Set(["taken newts"]);
  expect(suggestNebula(channel, nebulas, taken)?.name).toBe(expected);
});

test("names are compared by letters and digits, and made fit for a nebula", () => {
  expect(matchKey("Ｎewt_Talk 2!")).toBe("newttalk2");
  // The emoji and the name of 33 letters can't be used, so the fixed names take their place.
  expect([
    newNebulaName("Off Topic!", "text"),
    newNebulaName("🦎", "text"),
    newNebulaName(" Big  Room ", "voice"),
    newNebulaName("x".repeat(33), "voice"),
  ]).toEqual(["off-topic", "discord", "Big Room", "Voice"]);
});
