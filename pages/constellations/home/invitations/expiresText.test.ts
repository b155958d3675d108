import { expect, test } from "vitest";
import { expiresText } from "./expiresText";

const NOW = Date.parse("2025-03-03T12:00:00.000Z");

test.each([
  ["2025-03-09T18:00:00.000Z", "expires in 6 days"],
  ["2025-03-04T13:00:00.000Z", "expires in 1 day"],
  ["2025-03-03T14:59:00.000Z", "expires in 2 hours"],
  ["2025-03-03T12:01:00.000Z", "expires in 1 hour"],
  ["2025-03-03T12:00:00.000Z", "expired"],
])("until %s", (iso, text) => expect(expiresText(iso, NOW)).toBe(text));
