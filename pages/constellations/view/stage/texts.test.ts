import { expect, test } from "vitest";
import { aConstellation, aMember, aRole } from "../../../../tests/constellationRecords";
import { aUser } from "../../../../tests/records";
import { roleName, startedAgo, upFor } from "./texts";

const NOW = Date.parse("2025-03-03T12:00:00.000Z");

test.each([
  [-60, "just now", "now"],
  [29, "just now", "now"],
  [30, "1 min ago", "1 min"],
  [59 * 60, "59 min ago", "59 min"],
  [119 * 60, "1 h ago", "119 min"],
])("%i seconds ago", (seconds, started, up) => {
  const time = new Date(NOW - seconds * 1000).toISOString();
  expect([startedAgo(time, NOW), upFor(time, NOW)]).toEqual([started, up]);
});

test("what somebody is beside their talk", () => {
  const pond = aConstellation({
    members: [aMember({ user: { ...aUser(), bot: false, tool: false }, roleIds: ["fan", "frog"] })],
    roles: [
      aRole({ id: "owner", name: "Owner", kind: "owner", position: 100 }),
      aRole({ id: "fan", name: "Fan", kind: "custom", position: 20, selfAssign: true }),
      aRole({ id: "frog", name: "Frog", kind: "custom", position: 10 }),
      aRole(),
    ],
  });
  const names = [pond.ownerId, aUser().id, "gone"].map((id) => roleName(pond, id));
  expect(names).toEqual(["Owner", "Frog", "Member"]);
});
