import { expect, test, vi } from "vitest";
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

test.each([
  { isPackaged: false, expected: ["http://localhost:4000/sign-in"] },
  { isPackaged: true, expected: [] },
])("a development run alone opens its server's pages: %j", async ({ isPackaged, expected }) => {
  vi.resetModules();
  Object.assign((await import("electron")).app, { isPackaged });
  const { mayOpenOutside } = await import("./outsideLinks");
  const addresses = [
    "http://localhost:4000/sign-in",
    "http://localhost:40000/",
    "http://localhost:4000@evil.test/",
  ];
  expect(addresses.filter(mayOpenOutside)).toEqual(expected);
});
