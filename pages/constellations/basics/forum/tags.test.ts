import { expect, test } from "vitest";
import type { ForumTag } from "../../../../bridge/records/constellations/Forum";
import { type DraftTag, withTag } from "./forumDraft";
import { needsTag, solvedTagOf, tagsOn } from "./tags";

const aTag = (name: string, staffOnly = false): ForumTag => ({
  id: name,
  name,
  color: "blue",
  staffOnly,
});
const aForum = (requireTag: boolean, ...tags: ForumTag[]) => ({
  forum: { guidelines: null, requireTag, sort: "activity" as const, tags },
});

test.each([
  ["any", aForum(true, aTag("a")), false, true],
  ["one only for the staff, to a member", aForum(true, aTag("a", true)), false, false],
  ["one only for the staff, to them", aForum(true, aTag("a", true)), true, true],
  ["none", aForum(true), true, false],
  ["one that need not be picked", aForum(false, aTag("a")), false, false],
])("a forum with %s: whether a signal needs a tag", (_, forum, isStaff, expected) => {
  expect(needsTag(forum, isStaff)).toBe(expected);
});

test("a signal shows its tags in its own order, and may be solved in capitals", () => {
  const forum = aForum(false, aTag("a"), aTag("b"), aTag("SOLVED"));
  expect(tagsOn(["b", "gone", "a"], forum).map(({ id }) => id)).toEqual(["b", "a"]);
  expect([solvedTagOf(forum)?.id, solvedTagOf({ forum: null })]).toEqual(["SOLVED", undefined]);
});

test("new tags take the colours in turn, and no name twice", () => {
  const typed = ["Question", " question ", "  ", "b", "c", "d", "e", "f", "g"];
  const tags = typed.reduce<DraftTag[]>(withTag, []);
  expect(tags.map(({ name, color }) => `${name} ${color}`)).toEqual([
    "Question blue",
    "b red",
    "c green",
    "d violet",
    "e amber",
    "f gray",
    "g blue",
  ]);
});
