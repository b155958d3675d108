/*
 * Checks that lone surrogates at either end become U+FFFD before encoding.
 */
import { expect, test } from "vitest";
import { percentEncode } from "./percentEncode";

test("half an emoji is mended and a whole one kept", () => {
  expect(percentEncode("\uDD25/🔥\uD83D")).toBe("%EF%BF%BD%2F%F0%9F%94%A5%EF%BF%BD");
});
