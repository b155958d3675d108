import { expect, test } from "vitest";
import { pieceId } from "./ids";

test("makes many ids in one moment, each another one that a sheet would keep", () => {
  const ids = Array.from({ length: 1000 }, () => pieceId("a"));
  expect(new Set(ids).size).toBe(1000);
  expect(ids.filter((id) => !/^a[a-z\d]{13}$/.test(id))).toEqual([]);
});
