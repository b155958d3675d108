import { expect, test } from "vitest";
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
  [`${"a".repeat(149)}.txt`, `${"a".repeat(149)}.`],
])("%j is saved as %j", (raw, safe) => {
  expect(safeFileName(raw)).toBe(safe);
});

test("a picture gets the ending of what it is", () => {
  const names = ["photo.png", ".png", "photo", "archive.tar.gz"].map(asWebp);
  expect(names).toEqual(["photo.webp", ".png.webp", "photo.webp", "archive.tar.webp"]);
});
