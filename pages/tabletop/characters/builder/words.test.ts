import { expect, test } from "vitest";
import { short } from "./words";

test("a long text ends after a whole word", () => {
  expect([
    short("one two", 7),
    short("one two three", 7),
    short("one two", 3),
    short("onetwo", 4),
    short("🦉🦉", 3),
  ]).toEqual(["one two", "one…", "one…", "onet…", "🦉…"]);
});
