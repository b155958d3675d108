import { expect, test } from "vitest";
import { getUpdateRequired, noteUpdateRequired, safeDownloadUrl } from "./updateRequired";

const PAGE = "https://nimbro.example/download";
const DEFAULTS = {
  message: "This version of Nimbro is too old. Please update to keep using it.",
  minVersion: null,
  downloadUrl: expect.stringContaining(PAGE),
};
const FULL = { message: "m".repeat(300), minVersion: "123.456.7890", downloadUrl: `${PAGE}/2` };

test.each([
  [FULL, FULL],
  [{ message: "m".repeat(301), minVersion: "1.2", downloadUrl: 7 }, DEFAULTS],
  [
    { message: "", minVersion: "v1.2.3" },
    { ...DEFAULTS, message: "" },
  ],
  [null, DEFAULTS],
])("what is kept of a body (%#)", (body, info) => {
  noteUpdateRequired(body);
  expect(getUpdateRequired()).toEqual(info);
});

test.each([
  ["https://GET.nimbro.example/a b", false, "https://get.nimbro.example/a%20b"],
  ["https://notnimbro.example/setup", false, PAGE],
  ["https://nimbro.example@evil.example/setup", false, PAGE],
  ["http://nimbro.example/setup", false, PAGE],
  ["/setup", true, `${PAGE}/mac`],
  [`${PAGE}?from=app`, true, `${PAGE}/mac`],
])("the download address %s (macOS: %s) becomes %s", (given, forMac, address) => {
  expect(safeDownloadUrl(given, forMac)).toBe(address);
});
