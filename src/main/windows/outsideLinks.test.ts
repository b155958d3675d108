import { expect, test } from "vitest";
import { mayOpenOutside } from "./outsideLinks";

test.each([
  ["https://example.test/a?b", true],
  ["http://example.test/", false],
  ["file:///bin/sh", false],
  ["mailto:support@nimbro.example", true],
  ["mailto:support@nimbro.example?attach=/etc/passwd", false],
  ["mailto:somebody@example.test", false],
  ["fivem://connect/cfx.re/join/ab12", true],
  ["redm://connect/cfx.re/join/abcdef123456", true],
  ["redm://connect/cfx.re/join/abcdef1234567", false],
  ["fivem://connect/cfx.re/join/AB12", false],
  ["fivem://connect/cfx.re/join/ab12 +exec", false],
  ["fivem://connect/cfxxre/join/ab12", false],
])("%s may be opened outside: %s", (address, expected) => {
  expect(mayOpenOutside(address)).toBe(expected);
});
