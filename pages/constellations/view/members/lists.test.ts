/*
 * Checks the two plain functions behind the list without drawing anything: memberGroups, which
 * decides under which heading somebody stands, and doingOf, which picks the one line under their
 * name. Both get made-up members, and the time is passed in, so the results don't hang on the
 * clock.
 */
import { expect, test } from "vitest";
import type { Member } from "../../../../bridge/records/constellations/ConstellationDetail";
import { aConstellation, aMember, aRole } from "../../../../tests/constellationRecords";
import { aUser } from "../../../../tests/records";
import { doingOf } from "./doing";
import { memberGroups } from "./groups";

const named = (name: string, more: Partial<Member> = {}, bot = false) =>
  aMember({ user: { ...aUser({ id: name, displayName: name }), bot, tool: false }, ...more });

test("people stand under their highest role while they are there, and the owner always apart", () => {
  const role = (id: string, position: number, more = {}) =>
    aRole({ id, name: id, kind: "custom", position, ...more });
  const offline = { status: "offline" as const };
  const groups = memberGroups(
    aConstellation({
      ownerId: "Suki",
      roles: [
        role("Moderator", 9),
        role("Mods", 8),
        role("Moth", 7, { selfAssign: true }),
        aRole(),
      ],
      members: [
        named("Theo", { roleIds: ["Moderator"] }),
        named("Zed", offline),
        named("Beep", {}, true),
        named("Milo", { roleIds: ["Mods", "Moderator"] }),
        named("Boop", offline, true),
        named("Ash", { roleIds: ["Moth"] }),
        named("Suki", offline),
        named("Noor", { roleIds: ["Mods"] }),
        named("Kofi", { roleIds: ["Moderator"], ...offline }),
      ],
    }),
  );
  // Milo has two roles and stands under the one at position 9. Moth, which people give themselves,
  // makes no group, so Ash is simply online. Kofi's role doesn't count while he is offline, but
  // Suki stays on top as the owner. Bots have their own group only when offline: Beep is online
  // and Boop is not.
  expect(
    groups.map(({ title, members }) => [title, ...members.map(({ user }) => user.id)].join(" ")),
  ).toEqual([
    "Owner Suki",
    "Moderators Milo Theo",
    "Mods Noor",
    "Online Ash Beep",
    "Bots Boop",
    "Offline Kofi Zed",
  ]);
});

const NOW = Date.parse("2025-03-03T15:00:00.000Z");
/**
 * Negative minutes lie ahead: ago(-5) is five minutes from NOW, a timeout that still runs, while
 * ago(5) is one that has ended.
 */
const ago = (minutes: number) => new Date(NOW - minutes * 60_000).toISOString();
const pond = { nebula: "Reeds", isSharing: false };
const playing = { name: "Moss", since: ago(61) };

// Several cases carry weaker facts as well, to show which wins: a timeout over talking, talking
// over a game, a game over an activity.
test.each<[string | undefined, Partial<Member>, Parameters<typeof doingOf>[1], boolean]>([
  ["Timed out", { timedOutUntil: ago(-5) }, pond, true],
  ["In Reeds", { timedOutUntil: ago(5), playing }, pond, true],
  ["Streaming in voice", {}, { nebula: undefined, isSharing: true }, true],
  ["Moss · 1 h 1 min", { playing, activity: "Knitting" }, null, true],
  ["Knitting", { activity: "Knitting" }, null, true],
  ["Last here 1 h ago", { status: "offline", lastSeenAt: ago(60) }, null, true],
  [undefined, { status: "offline" }, null, true],
  ["Online", {}, null, true],
  [undefined, {}, null, false],
])("what shows under a name: %s", (expected, member, talking, hasRole) => {
  expect(doingOf(aMember(member), talking, hasRole, NOW)?.text).toBe(expected);
});
