import { expect, test } from "vitest";
import type { GameSession } from "../../../../../bridge/records/tabletop/Hub";
import { aSession, idOf } from "../../../../../tests/tabletopRecords";
import { HOUR_MS } from "../../../../foundation/time/zones";
import { answersBeside, countBegun, nextSession, storySoFar } from "./evenings";

const OPENED = Date.parse("2025-03-03T12:00:00.000Z");
const at = (hours: number) => new Date(OPENED + hours * HOUR_MS).toISOString();

/** `starts` counts hours from when the hub was opened. */
const session = (number: number, starts: number | null, changes: Partial<GameSession> = {}) =>
  aSession({ id: idOf(number), number, startsAt: starts === null ? null : at(starts), ...changes });
const posted = { recapPostedAt: at(-1) };
const before = session(0, -900, { before: true, ...posted });

test.each<[string, GameSession[], number | undefined]>([
  ["the earliest that is still ahead", [session(1, 50), session(2, 24), session(3, null)], 2],
  ["one that has begun less than four hours ago", [session(2, 24), session(1, -3)], 1],
  ["none that began earlier", [session(1, -5), session(2, 24)], 2],
  ["of two at the same time the first", [session(4, 24), session(3, 24)], 4],
  ["never the story from before", [{ ...before, startsAt: at(24) }], undefined],
])("next is %s", (_, sessions, number) => {
  expect(nextSession(sessions, OPENED)?.number).toBe(number);
});

test.each<[string, GameSession[], number[], played: number]>([
  [
    "the newest first, and four before it",
    [before, ...[1, 2, 6, 3, 5, 4].map((number) => session(number, number - 100))],
    [6, 5, 4, 3, 2],
    6,
  ],
  ["a recap that is posted early", [session(1, -24), session(2, 24, posted)], [2, 1], 1],
  ["the story from before, until something was played", [session(1, 24), before], [0], 0],
  ["nothing yet", [session(1, null)], [], 0],
])("the story so far: %s", (_, sessions, numbers, played) => {
  expect(storySoFar(sessions, OPENED).map(({ number }) => number)).toEqual(numbers);
  expect(countBegun(sessions, OPENED)).toBe(played);
});

test("whoever plays no character is named once, with the first answer", () => {
  const [player, gm] = [idOf(1), idOf(2)];
  const party = [
    { characterId: idOf(3), ownerId: player, name: "", portraitFileId: null, level: 1 },
  ];
  const first = { userId: gm, answer: "maybe" } as const;
  const rsvps = [
    { userId: player, answer: "yes" } as const,
    first,
    { ...first, answer: "no" as const },
  ];
  expect(answersBeside(rsvps, party)).toEqual([first]);
});
