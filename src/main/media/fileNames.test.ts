/*
 * Checks the names that files are saved under: cleaned of unwanted parts, cut to length, and given
 * a new ending for pictures.
 */
import { expect, test, vi } from "vitest";
import { asWebp, safeFileName } from "./fileNames";

test.each([
  ["../..\\notes.txt", "notes.txt"],
  ["con.txt", "_con.txt"],
  ["LPT9", "_LPT9"],
  ["COM10.txt", "COM10.txt"],
  [" .bashrc", "bashrc"],
  ['a:b*c?"<>|.png', "a_b_c_____.png"],
  ["report . .. ", "report"],
  ["...", "file"],
  ["photo\u202egnp.exe\u0085", "photognp.exe"],
  ["cafe\u0301", "caf\u00e9"],
  [`${"a".repeat(149)}.txt`, `${"a".repeat(146)}.txt`],
  [`photo.png${" ".repeat(200)}.exe`, "photo.png.exe"],
  [`Dear Dr. ${"a".repeat(200)}`, `Dear Dr. ${"a".repeat(141)}`],
  [`a${"\u0301".repeat(200)}.txt`, "file.txt"],
])("%j is saved as %j", (raw, safe) => {
  expect(safeFileName(raw)).toBe(safe);
});

// Windows counts 150 UTF-16 units, Linux 254 bytes. With 4 taken by `.txt`, 漢 at 3 bytes fits 250
// / 3 = 83 times, and the emoji at 8 bytes 31 times.
test.each([
  ["Windows", "漢", 146],
  ["Linux", "漢", 83],
  ["Windows", "👍🏽", 36],
  ["Linux", "👍🏽", 31],
])("on %s, a name with an ending holds %s %i times", async (system, character, times) => {
  // The byte limit is set when the module loads, so the module has to be loaded afresh after the
  // platform is mocked.
  vi.resetModules();
  vi.doMock("../basics/platform", () => ({ isMac: false, isWindows: system === "Windows" }));
  const names = await import("./fileNames");
  expect(names.safeFileName(`${character.repeat(200)}.txt`)).toBe(`${character.repeat(times)}.txt`);
});

// A dot at the very start begins no ending, so `.png` is kept whole.
test("a picture gets the ending of what it is", () => {
  const names = ["photo.png", ".png", "photo", "archive.tar.gz"].map(asWebp);
  expect(names).toEqual(["photo.webp", ".png.webp", "photo.webp", "archive.tar.webp"]);
});
