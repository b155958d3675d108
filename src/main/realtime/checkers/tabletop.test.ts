/*
 * Tests how campfire payloads are admitted: the campaign, the step and the total size decide, and
 * whatever else is in them only goes through JSON once.
 */
import { expect, test } from "vitest";
import { aConversation } from "../../../../tests/records";
import { cleanEvent } from "./cleanEvent";

const BARE = { campaignId: aConversation().id, seq: 0, fog: "" };
/**
 * The padding adds one character for each x to a text that already counts the quotes of the empty
 * fog, so the JSON is exactly `chars` long.
 */
const ofLength = (chars: number) => ({
  ...BARE,
  fog: "x".repeat(chars - JSON.stringify(BARE).length),
});

test("a payload reaches the page whole, as JSON would carry it", () => {
  // The forged type stays inside the data and can't replace the outer one. NaN turns into null,
  // and the undefined key vanishes.
  const payload = { ...BARE, type: "forged", token: { x: Number.NaN, gone: undefined } };
  expect(cleanEvent("campfire:token", payload)).toStrictEqual({
    type: "campfire",
    name: "campfire:token",
    data: { ...BARE, type: "forged", token: { x: null } },
  });
});

test.each([
  ["3,000,000 characters", ofLength(3_000_000), true],
  ["one more", ofLength(3_000_001), false],
  ["half a step", { ...BARE, seq: 2.5 }, false],
  ["a step back", { ...BARE, seq: -1 }, false],
  ["a step as text", { ...BARE, seq: "1" }, false],
  ["a campaign that is no UUID", { ...BARE, campaignId: "c" }, false],
  ["a list", Object.assign([], BARE), false],
  ["what JSON can't write", { ...BARE, big: 1n }, false],
])("a payload with %s", (_what, payload, passes) => {
  expect(cleanEvent("campfire:fog", payload) !== null).toBe(passes);
});
