import { expect, test } from "vitest";
import { inDays, localValue, startOf } from "./times";

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;

test("how far ahead an evening is reads in the unit that people think in", () => {
  const now = Date.parse("2026-03-04T12:00:00.000Z");
  const ahead = (ms: number) => inDays(new Date(now + ms).toISOString(), now);
  const read = [
    [-MINUTE_MS, "now"],
    [20_000, "in 1 min"],
    [29 * MINUTE_MS, "in 29 min"],
    [40 * MINUTE_MS, "in 1 h"],
    [35 * HOUR_MS, "in 35 h"],
    [36 * HOUR_MS, "in 2 days"],
    [7 * 24 * HOUR_MS, "in 7 days"],
  ] as const;
  expect(read.map(([ms]) => ahead(ms))).toEqual(read.map(([, text]) => text));
});

test("a time goes into its field and comes back the same; an empty field has none", () => {
  const time = new Date(2026, 2, 3, 9, 5).toISOString();
  expect(localValue(time)).toBe("2026-03-03T09:05");
  expect(startOf(localValue(time))).toBe(time);
  expect([localValue(null), startOf("")]).toEqual(["", null]);
});
