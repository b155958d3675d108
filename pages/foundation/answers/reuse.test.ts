import { expect, test } from "vitest";
import { reuse } from "./reuse";

test.each<[string, unknown, unknown]>([
  ["a field more", { a: 1 }, { a: 1, b: undefined }],
  ["a field less", { a: 1, b: null }, { a: 1 }],
  ["a shorter list", [1, 2], [1]],
  ["a list for a record", { a: {} }, { a: [] }],
  ["a field named as one that every object inherits", {}, { constructor: {} }],
])("%s is a change", (_name, old, next) => {
  expect(reuse(old, next)).toStrictEqual(next);
});

test("what is unchanged stays the same object, beside what has changed", () => {
  const old = { same: [{ id: 1 }], list: [{ id: 2 }, { id: 3 }] };
  expect(reuse(old, structuredClone(old))).toBe(old);
  const next = reuse(old, { same: [{ id: 1 }], list: [{ id: 2 }, { id: 4 }] });
  expect(next.same).toBe(old.same);
  expect(next.list[0]).toBe(old.list[0]);
  expect(next.list[1]).toEqual({ id: 4 });
  const [come, ...others] = reuse(old.list, [{ id: 1 }, { id: 2 }, { id: 3 }]);
  expect([come, others[0] === old.list[0], others[1] === old.list[1]]).toEqual([
    { id: 1 },
    true,
    true,
  ]);
});

test("a field named __proto__ never leads to the prototype of all objects", () => {
  const next = JSON.parse('{"__proto__":{}}');
  expect(Object.values(reuse({}, next))[0]).toBe(Object.values(next)[0]);
});
