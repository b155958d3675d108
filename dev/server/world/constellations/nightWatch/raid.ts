// Many who join at once.
import type { RaidJoiner } from "../../../../../bridge/records/constellations/NightWatch";
import { DAY_MS, SECOND_MS } from "../../clock";
import { type Person, userOf } from "../../people";
import { perWorld } from "../../perWorld";
import type { World } from "../../world";
import { type Constellation, membershipOf } from "../constellation";
import { dropMember } from "../members";
import { checkCan } from "../rights";
import {
  dropHeldOf,
  type Hold,
  heldIn,
  isSuspect,
  letThrough,
  suspect,
  suspectsIn,
  trust,
} from "./held";
import { note, tellWatch } from "./log";
import { pauseJoins } from "./pause";
import { safetyOf } from "./safety";
import type { Written } from "./screening";

/**
 * Notices when many young accounts join within a short time, and deals with those who came.
 * countJoiner keeps the latest arrivals per constellation; once enough of them are young it may
 * mark them as suspects, pauses joining and tells those on watch. From then on screenRaiders gives
 * a reason to hold what a suspect writes. The suspects wait until clearRaid trusts them or
 * kickRaiders removes them.
 */
interface Arrivals {
  /** Those who have come since the last raid. */
  people: Person[];
  raidAt: string | null;
}

const arrivals = perWorld(() => new WeakMap<Constellation, Arrivals>());

export const raidAtIn = (world: World, constellation: Constellation): string | null =>
  arrivals(world).get(constellation)?.raidAt ?? null;

/**
 * Somebody has come in by themselves. So many young accounts in so short a time are a raid: then
 * nobody else comes in, and whoever came in that time is a suspect, however old their account.
 */
export function countJoiner(world: World, constellation: Constellation, person: Person): void {
  const safety = safetyOf(world, constellation);
  // The moment of joining is the measure, not the clock, so the person must already be a member
  // here.
  const now = Date.parse(membershipOf(constellation, person).joinedAt);
  const isRecent = (each: Person) => {
    // Whoever has left again has no membership and drops out of the count.
    const joinedAt = constellation.members.get(each)?.joinedAt;
    // With 60 seconds, somebody who came 59 seconds earlier still counts and somebody who came 60
    // seconds earlier doesn't.
    return !!joinedAt && now - Date.parse(joinedAt) < safety.raidSeconds * SECOND_MS;
  };
  const isYoung = ({ joinedAt }: Person) =>
    now - Date.parse(joinedAt) < safety.raidAccountDays * DAY_MS;
  const { people = [], raidAt = null } = arrivals(world).get(constellation) ?? {};
  const recent = [...people, person].filter(isRecent);
  const newAccounts = recent.filter(isYoung).length;
  // Arrivals are kept even while raidOn is false, so turning it on counts those of the last
  // seconds too. With raidJoins at 15, the fifteenth young account is the one that sets it off.
  if (!safety.raidOn || newAccounts < safety.raidJoins) {
    arrivals(world).set(constellation, { people: recent, raidAt });
    return;
  }
  // Starting from an empty list keeps the next joiner from setting off the same raid again.
  arrivals(world).set(constellation, { people: [], raidAt: world.clock.stamp() });
  // Takes in the older accounts too: if 20 came and 15 of them are young, all 20 are suspects.
  if (safety.raidHold) suspect(world, constellation, recent);
  const pausedUntil = pauseJoins(world, constellation, safety.raidPauseMinutes);
  const details = { joins: recent.length, seconds: safety.raidSeconds, newAccounts };
  note(world, constellation, { action: "joins_locked", by: "safety", details });
  if (safety.raidAlert)
    tellWatch(world, constellation, "constellation:raid", { pausedUntil, ...details });
}

export function screenRaiders(
  world: World,
  constellation: Constellation,
  { sender, nebula }: Written,
): Hold | null {
  if (!isSuspect(world, constellation, sender)) return null;
  const about = { action: "automod_raid", by: "automod", target: sender, nebula } as const;
  // The note waits for onHeld, so looking at a message leaves no trace in the log by itself.
  return { reason: "raid", detail: null, onHeld: () => note(world, constellation, about) };
}

export function raidJoinersFor(
  world: World,
  me: Person,
  constellation: Constellation,
): RaidJoiner[] {
  checkCan(constellation, me, "timeoutKick");
  return suspectsIn(world, constellation).map((person) => ({
    user: userOf(person, me),
    accountCreatedAt: person.joinedAt,
    joinedAt: membershipOf(constellation, person).joinedAt,
  }));
}

/** Those of the suspects who are meant: whoever was let talk meanwhile is none. */
function raidersAmong(world: World, me: Person, constellation: Constellation, userIds?: string[]) {
  checkCan(constellation, me, "timeoutKick");
  const suspects = suspectsIn(world, constellation);
  // Ids that belong to no suspect are passed over without an error. An empty list means nobody;
  // leaving the list out means everybody.
  return userIds ? suspects.filter(({ id }) => userIds.includes(id)) : suspects;
}

/** Without ids all of them may talk. What they have written meanwhile shows. */
export function clearRaid(
  world: World,
  me: Person,
  constellation: Constellation,
  userIds?: string[],
): void {
  const people = raidersAmong(world, me, constellation, userIds);
  if (people.length === 0) return;
  const ids = new Set(people.map(({ id }) => id));
  trust(world, constellation, people);
  // What was held for another reason stays held, even if its writer is trusted now.
  for (const { reason, message } of heldIn(world, constellation))
    if (reason === "raid" && !message.deleted && ids.has(message.senderId))
      letThrough(world, me, constellation, message.id);
  const details = { count: people.length };
  note(world, constellation, { action: "raid_cleared", actor: me, details });
}

export function kickRaiders(
  world: World,
  me: Person,
  constellation: Constellation,
  userIds: string[],
): void {
  const people = raidersAmong(world, me, constellation, userIds);
  if (people.length === 0) return;
  dropHeldOf(world, constellation, people);
  for (const person of people) dropMember(world, constellation, person, "kicked");
  const details = { count: people.length };
  note(world, constellation, { action: "raid_kicked", actor: me, details });
}
