import { expect, test } from "vitest";
import { messagesFrom } from "../../../../tests/pages/chat";
import { merged } from "./pages";

const numbered = (numbers: number[]) => numbers.flatMap((n) => messagesFrom(n, n));

test.each([
  { rule: "older ones stay above", known: [1, 2, 3], page: [3, 4], shown: [1, 2, 3, 4] },
  {
    rule: "not if there is no more",
    known: [1, 2, 3],
    page: [3, 4],
    hasMore: false,
    shown: [3, 4],
  },
  { rule: "not with a hole between", known: [1, 2], page: [8, 9], met: false, shown: [8, 9] },
  { rule: "what the server has lost goes", known: [3, 4, 5, 6], page: [3, 5], shown: [3, 5] },
  { rule: "all goes for an empty page", known: [1], page: [], hasMore: false, shown: [] },
  {
    rule: "live ones keep their place",
    live: [2, 4, 5],
    page: [3, 4],
    met: false,
    shown: [2, 3, 4, 5],
  },
])("merging the newest page: $rule", ({ known = [], live = [], page, shown, ...how }) => {
  const fresh = { messages: numbered(page), hasMore: how.hasMore ?? true, people: [] };
  const asked = { shownWhenAsked: numbered(known), met: how.met ?? true };
  expect(merged(numbered([...known, ...live]), fresh, asked)).toEqual(numbered(shown));
});

test("a page with no news leaves the very same list", () => {
  const shown = messagesFrom(1, 4);
  const fresh = { messages: messagesFrom(3, 4), hasMore: true, people: [] };
  expect(merged(shown, fresh, { shownWhenAsked: shown, met: true })).toBe(shown);
});
