import { expect, test } from "vitest";
import { aFriend } from "../../../../tests/records";
import { quietLabel } from "./quietLabel";
import { friendsHint, friendsText } from "./texts";

const people = (names: string) =>
  names.split(" ").map((displayName) => ({ ...aFriend(), displayName }));

test.each([
  ["Ana", "Ana is in it", "Ana is in it"],
  ["Ana Ben Cleo", "Ana, Ben, Cleo are in it", "Ana and 2 more are in it"],
])("whom I know there: %s", (names, line, hint) => {
  const entry = { friends: people(names), visibility: "public" as const };
  expect([friendsText(entry), friendsHint(entry)]).toEqual([line, hint]);
});

test("how long it has been quiet, by the days of this computer", () => {
  const at = (day: number, hour: number) => new Date(2025, 2, day, hour).toISOString();
  const now = new Date(2025, 2, 12, 9).getTime();
  expect(
    [at(13, 1), at(12, 0), at(11, 23), at(10, 1), at(5, 23)].map((time) => quietLabel(time, now)),
  ).toEqual([
    "Active today",
    "Active today",
    "Quiet since yesterday",
    "Quiet since Monday",
    "Quiet since Mar 5",
  ]);
});
