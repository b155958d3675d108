/*
 * An error with a name reads as name and message, while a plain object or a string reads as its
 * text alone.
 */
import { expect, test } from "vitest";
import { errText } from "./reports";

test.each([
  [new TypeError("No way in"), "TypeError: No way in"],
  [{ message: "No way in" }, "No way in"],
  ["No way in", "No way in"],
])("a failure in one line", (failure, text) => expect(errText(failure)).toBe(text));
