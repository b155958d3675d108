/*
 * Checks at which moment a ringing member counts as out, and that filing a call moves or removes
 * its entry without touching the map passed in.
 */
import { expect, test } from "vitest";
import { aCall, aConversation } from "../../../tests/records";
import { memberState, withCall } from "./rules";

const DEADLINE = "2025-03-03T15:00:30.000Z";

// The deadline itself is already too late: 0 ms after it gives "out". Without a deadline the
// parsed time is NaN, which is never later than now.
test.each([
  ["ringing", DEADLINE, -1, "ringing"],
  ["ringing", DEADLINE, 0, "out"],
  ["ringing", null, -1, "out"],
  ["joined", null, 0, "joined"],
] as const)("somebody %s until %s is, %i ms after the deadline, %s", (state, until, ms, now) => {
  const call = aCall({ members: [{ userId: "noor", state, ringingUntil: until }] });
  expect(memberState(call, "noor", Date.parse(DEADLINE) + ms)).toBe(now);
  expect(memberState(call, "theo", 0)).toBe("out");
});

test("a call is filed under the one chat that it is in, for as long as it runs", () => {
  const call = aCall();
  const other = aCall({ id: "other", conversationId: "another chat" });
  const moved = { ...call, conversationId: "a group" };
  const active = withCall(withCall(new Map(), call), other);
  // `moved` keeps the call's id, so its old entry goes and the new one lands last.
  expect([...withCall(active, moved).keys()]).toEqual(["another chat", "a group"]);
  expect([...withCall(active, { ...moved, status: "ended" }).keys()]).toEqual(["another chat"]);
  expect([...active.keys()]).toEqual([aConversation().id, "another chat"]);
});
