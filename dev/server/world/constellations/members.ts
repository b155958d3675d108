// Who comes into a constellation, what they are there, and how they leave it.
import type { RemovalReason } from "../../../../bridge/records/events/constellations";
import { seat } from "../chats/chat";
import { MINUTE_MS } from "../clock";
import type { Person } from "../people";
import { push, pushToAll } from "../sessions";
import { leaveTablesOf } from "../tabletop/members";
import type { World } from "../world";
import { type Constellation, type KeptNebula, membershipOf, tellChanged } from "./constellation";
import { happened } from "./happenings";
import { maySee } from "./rights";
import { roleNamed } from "./roles";
import { leaveStage } from "./stages";
import { leaveVoice } from "./voice";

/** Without it they neither hear what is said there nor write, and have left its call and its tables. */
export function unseat(world: World, nebula: KeptNebula, person: Person): void {
  nebula.chat.seats.delete(person);
  leaveVoice(world, nebula, person);
  leaveTablesOf(world, nebula.chat, person);
  if (nebula.stage) leaveStage(world, person, nebula.stage);
}

/** Everybody has a seat in the chat of each nebula that they may see, and in no other. */
export function reseat(
  world: World,
  constellation: Constellation,
  people = [...constellation.members.keys()],
  nebulas = constellation.nebulas,
): void {
  const now = world.clock.stamp();
  for (const nebula of nebulas) {
    for (const person of people) {
      const isIn = constellation.members.has(person) && maySee(constellation, nebula, person);
      if (isIn === nebula.chat.seats.has(person)) continue;
      if (isIn) seat(nebula.chat, person, now);
      else unseat(world, nebula, person);
    }
  }
}

/** These are then all that they hold. Whoever calls it has asked who may. */
export function takeRoles(
  world: World,
  constellation: Constellation,
  person: Person,
  roleIds: string[],
): void {
  const membership = membershipOf(constellation, person);
  const isNews = roleIds.toSorted().join() !== membership.roleIds.toSorted().join();
  membership.roleIds = roleIds;
  reseat(world, constellation, [person]);
  tellChanged(world, constellation);
  if (isNews) happened(world, constellation, { action: "roles_changed", target: person });
}

export function setRoles(
  world: World,
  constellation: Constellation,
  person: Person,
  ...names: string[]
): void {
  const roleIds = names.map((name) => roleNamed(world, constellation, name).id);
  takeRoles(world, constellation, person, roleIds);
}

/** Lets people in, whoever else may come. These are then all the roles that they hold. */
export function addMember(
  world: World,
  constellation: Constellation,
  given: Person | Person[],
  ...roles: string[]
): void {
  const people = [given].flat();
  const joinedAt = world.clock.stamp();
  const roleIds = roles.map((name) => roleNamed(world, constellation, name).id);
  for (const person of people) {
    constellation.requests.delete(person);
    constellation.members.set(person, {
      joinedAt,
      notify: "all",
      levels: new Map(),
      timedOutUntil: null,
      mutedUntil: null,
      pins: [],
      picked: new Set(),
      notifications: { ignoreEveryone: false, ignoreRoles: false, followAlerts: true },
      ...constellation.members.get(person),
      roleIds,
    });
  }
  reseat(world, constellation, people);
  tellChanged(world, constellation);
  pushToAll(world, people, "constellations:changed");
}

/** Without a reason they have left by themselves. Who is banned may have gone before. */
export function dropMember(
  world: World,
  constellation: Constellation,
  person: Person,
  reason?: RemovalReason,
  banReason?: string,
): void {
  const wasIn = constellation.members.delete(person);
  if (reason === "banned") {
    const ban = { by: null, reason: banReason ?? null, appeals: "later" as const };
    constellation.banned.set(person, { createdAt: world.clock.stamp(), ...ban });
  }
  reseat(world, constellation, [person]);
  tellChanged(world, constellation);
  push(world, person, "constellations:changed");
  if (wasIn && !person.bot) happened(world, constellation, { action: "left", target: person });
  if (!reason) return;
  const news = { constellationId: constellation.id, reason, banReason };
  push(world, person, "constellation:removed", news);
}

/** They may read, and nothing else. No minutes end it. */
export function timeOut(
  world: World,
  constellation: Constellation,
  person: Person,
  minutes = 60,
): void {
  const until = minutes > 0 ? world.clock.stamp(minutes * MINUTE_MS) : null;
  membershipOf(constellation, person).timedOutUntil = until;
  if (until) for (const nebula of constellation.nebulas) leaveVoice(world, nebula, person);
  tellChanged(world, constellation);
}
