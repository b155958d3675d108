import { expect, test } from "vitest";
import { upgradeEvents } from "./upgradeEvents";

const photo = { type: "photo" };
const watch = { type: "watch" };

test.each([
  [
    { event: null, body: "old", eventLine: "text", eventLine2: photo, eventLine4: watch },
    { event: photo, body: "" },
  ],
  [
    { event: watch, body: "kept", eventLine: photo },
    { event: watch, body: "kept" },
  ],
  [{ body: "no event field", eventLine: photo }, { body: "no event field" }],
  [
    { event: null, body: "Ada sent a gift", eventLine3: { type: "gift" } },
    { event: null, body: "Ada sent a gift" },
  ],
  [
    { event: null, body: "", eventLine3: { type: "gift" } },
    { event: { type: "gift" }, body: "" },
  ],
])("%j becomes %j", (message, upgraded) => {
  expect(upgradeEvents({ messages: [message] })).toStrictEqual({ messages: [upgraded] });
});

test("the walk reaches eight levels below the top, and no further", () => {
  const nested = (depth: number): unknown => (depth ? [nested(depth - 1)] : { eventLine: photo });
  expect(JSON.stringify(upgradeEvents(nested(8)))).not.toContain("eventLine");
  expect(upgradeEvents(nested(9))).toEqual(nested(9));
});
