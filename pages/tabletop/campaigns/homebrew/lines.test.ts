import { expect, test } from "vitest";
import { commaSeparated, featureLines, traitLines } from "./lines";

test("traits are read from lines, and written so that they read the same again", () => {
  const read = traitLines.read(" Drips : When warm: often. \n:smug\n\n : lost\nGlows\n");
  expect(read).toEqual([
    { name: "Drips", text: "When warm: often." },
    { name: ":smug", text: "" },
    { name: "Glows", text: "" },
  ]);
  expect(traitLines.read(traitLines.write(read))).toEqual(read);
  // Another program may have written it on several lines.
  expect(traitLines.write([{ name: "Drips", text: "When warm.\nOften." }])).toBe(
    "Drips: When warm. Often.",
  );
});

test("the level of a feature is the number that it begins with", () => {
  const read = featureLines.read(
    "7 Two Lamps: Twice.\nNo Level\n0 First\n25 Last\n3 2nd Wick: Lit.",
  );
  expect(read.map(({ level, name }) => [level, name])).toEqual([
    [7, "Two Lamps"],
    [3, "No Level"],
    [1, "First"],
    [20, "Last"],
    [3, "2nd Wick"],
  ]);
  expect(featureLines.read(featureLines.write(read))).toEqual(read);
});

test("a comma without a word after it makes no class", () => {
  expect(commaSeparated.read(" Wizard, , Bard,")).toEqual(["Wizard", "Bard"]);
});
