import { expect, test } from "vitest";
import { wording } from "./wording";

test.each([
  [
    { percent: 41.6, transferred: 8_336_179, total: 20_027_802 },
    "Nimbro 2.0.0 · 7.9 of 19.1 MB",
    42,
  ],
  [{ percent: -3, transferred: 500, total: 0 }, "Nimbro 2.0.0", 0],
  [{ percent: 140, transferred: 0, total: 0 }, "Nimbro 2.0.0", 100],
])("a download at %o", (figures, detail, bar) => {
  expect(wording({ phase: "downloading", version: "2.0.0", ...figures })).toEqual({
    title: "Updating Nimbro",
    detail,
    foot: "Nimbro opens by itself when it’s done.",
    bar,
  });
});
