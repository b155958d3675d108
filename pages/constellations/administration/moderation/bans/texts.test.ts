import { expect, test } from "vitest";
import type { MyBan } from "../../../../../bridge/records/constellations/NightWatch";
import { historyLine, mayAppeal, ordinal, statusLine } from "./texts";

test("appeals are counted in words", () => {
  expect([1, 2, 3, 4, 11, 12, 13, 21, 22, 23, 111].map(ordinal).join(" ")).toBe(
    "1st 2nd 3rd 4th 11th 12th 13th 21st 22nd 23rd 111th",
  );
  expect(historyLine({ timeouts: 1, deleted: 2, held: 0 })).toBe(
    "Before the ban: 1 time-out, 2 deleted messages, 0 held by AutoMod",
  );
});

const NOON = "2025-03-05T12:00:00.000Z";
const now = Date.parse(NOON);
const ASK = "You can ask the moderators to reconsider";

test.each<[Partial<MyBan>, string, boolean]>([
  [{ appealFrom: null }, "This ban can’t be appealed.", false],
  [{}, `${ASK}.`, true],
  [{ appealFrom: "2025-03-09T12:00:00.000Z" }, `${ASK} from Mar 9.`, false],
  [{ appeal: { status: "open", reply: null } }, "Your appeal is with the moderators.", false],
  [{ appeal: { status: "denied", reply: null } }, "They kept the ban.", true],
  [
    { appeal: { status: "denied", reply: "Not yet" }, appealFrom: null },
    "They kept the ban: “Not yet”",
    false,
  ],
])("a ban with %j reads %s", (changes, line, isOpen) => {
  const constellation = { id: "pond", name: "Pond Watch" };
  const ban = { constellation, reason: null, createdAt: NOON, appealFrom: NOON, appeal: null };
  expect([statusLine({ ...ban, ...changes }, now), mayAppeal({ ...ban, ...changes }, now)]).toEqual(
    [line, isOpen],
  );
});
