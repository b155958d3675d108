/*
 * Fills the cache to its limit, then one byte past it, to see what is dropped.
 */
import { expect, test } from "vitest";
import { MIB } from "../../../bridge/uploads";
import { cacheOf } from "./cache";

test("beyond 150 MB the earliest go; one stored twice counts once, and use makes none newer", () => {
  const cache = cacheOf("token");
  const large = { bytes: new Uint8Array(50 * MIB), type: "image/webp" };
  // Asks for `a` last: if a recall renewed an entry, `d` would push out `c` instead of `a`.
  const held = () => ["d", "c", "b", "a"].filter((path) => cache.recall(path));

  for (const path of ["a", "b", "b", "c"]) cache.remember(path, large);
  expect(held()).toEqual(["c", "b", "a"]);
  cache.remember("d", { ...large, bytes: new Uint8Array(1) });
  expect(held()).toEqual(["d", "c", "b"]);
});
