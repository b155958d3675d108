// What a constellation is, and who is in it.
import { randomUUID } from "node:crypto";
import type { ConstellationMark } from "../../../../bridge/records/Board";
import type { ConstellationColor } from "../../../../bridge/records/constellations/Constellation";
import type { Visibility } from "../../../../bridge/records/constellations/ConstellationCard";
import type { Category, Role } from "../../../../bridge/records/constellations/ConstellationDetail";
import type { Nebula, NotifyLevel } from "../../../../bridge/records/constellations/Nebula";
import { type Chat, seat } from "../chats/chat";
import type { Person } from "../people";
import { notFound } from "../refusal";
import { push, pushToAll } from "../sessions";
import type { World } from "../world";
import { highestRoleOf, maySee } from "./rights";

/** What is one member's own. */
export interface Membership {
  joinedAt: string;
  roleIds: string[];
  notify: NotifyLevel;
  /** Where a nebula's level differs, by its id. */
  levels: Map<string, NotifyLevel>;
  timedOutUntil: string | null;
  /** The nebulas that they have pinned to the main window, by their ids. */
  pins: string[];
}

export type KeptRole = Omit<Role, "memberCount">;

/** A nebula as it is for everybody. What each member has of it lies in their seat in its chat. */
export interface KeptNebula
  extends Pick<
    Nebula,
    | "id"
    | "name"
    | "kind"
    | "categoryId"
    | "position"
    | "topic"
    | "readOnly"
    | "visibility"
    | "roleIds"
    | "followers"
    | "sharedWith"
  > {
  chat: Chat;
}

interface SharedSticker {
  id: string;
  name: string;
  picture: Buffer;
}

export interface Constellation extends ConstellationMark {
  color: ConstellationColor;
  accent: string | null;
  /** Anybody may join a public one, and ask to join one that approves its members. */
  visibility: Visibility;
  owner: Person;
  createdAt: string;
  members: Map<Person, Membership>;
  /** The most senior first. */
  roles: KeptRole[];
  categories: Category[];
  nebulas: KeptNebula[];
  stickers: SharedSticker[];
}

export type NewConstellation = Pick<Constellation, "name"> &
  Partial<Pick<Constellation, "color" | "accent" | "visibility" | "iconVersion">>;

const GONE = "That constellation isn't available.";

export const constellationsOf = (world: World, person: Person) =>
  [...world.constellations.values()].filter(({ members }) => members.has(person));

/** To somebody who is not in it, a constellation is not there. */
export function constellationFor(world: World, me: Person, id: string): Constellation {
  const found = world.constellations.get(id.toLowerCase());
  if (!found?.members.has(me)) throw notFound(GONE);
  return found;
}

export function membershipOf({ members }: Constellation, person: Person): Membership {
  const found = members.get(person);
  if (!found) throw notFound(GONE);
  return found;
}

export const markOf = ({ id, name, color, iconVersion }: Constellation): ConstellationMark => ({
  id,
  name,
  color,
  iconVersion,
});

/** The names of the roles that somebody has been given. */
export const roleNamesOf = ({ roles, members }: Constellation, person: Person): string[] =>
  roles
    .filter(({ id, kind }) => kind !== "member" && members.get(person)?.roleIds.includes(id))
    .map(({ name }) => name);

/** Members load it anew. */
export const tellChanged = (world: World, { id, members }: Constellation) =>
  pushToAll(world, members.keys(), "constellation:updated", { constellationId: id });

/** Everybody has a seat in the chat of each nebula that they may see, and in no other. */
export function reseat(world: World, constellation: Constellation): void {
  for (const nebula of constellation.nebulas) {
    const { seats } = nebula.chat;
    for (const member of constellation.members.keys()) {
      if (!maySee(constellation, nebula, member)) seats.delete(member);
      else if (!seats.has(member)) seat(nebula.chat, member, world.clock.stamp());
    }
    for (const person of seats.keys()) if (!constellation.members.has(person)) seats.delete(person);
  }
}

const newRole = (role: Partial<KeptRole> & Pick<KeptRole, "name" | "position">): KeptRole => ({
  id: randomUUID(),
  kind: "custom",
  color: "gray",
  permissions: [],
  selfAssign: false,
  mentionable: false,
  ...role,
});

/** Stands under those that are there, and over the role that everybody has. */
export function addRole(
  world: World,
  constellation: Constellation,
  given: Partial<KeptRole> & Pick<KeptRole, "name">,
): KeptRole {
  const lowest = constellation.roles.at(-2)?.position ?? 0;
  const role = newRole({ position: lowest - 1, ...given });
  constellation.roles.push(role);
  constellation.roles.sort((one, other) => other.position - one.position);
  tellChanged(world, constellation);
  return role;
}

/** By their names. One that is not there yet is made. */
export function setRoles(
  world: World,
  constellation: Constellation,
  person: Person,
  ...names: string[]
): void {
  membershipOf(constellation, person).roleIds = names.map(
    (name) =>
      (
        constellation.roles.find((role) => role.name === name) ??
        addRole(world, constellation, { name })
      ).id,
  );
  reseat(world, constellation);
  tellChanged(world, constellation);
}

/** Lets the person in, whoever else may come. */
export function addMember(
  world: World,
  constellation: Constellation,
  person: Person,
  ...roles: string[]
): void {
  const { members } = constellation;
  if (!members.has(person)) {
    members.set(person, {
      joinedAt: world.clock.stamp(),
      roleIds: [],
      notify: "all",
      levels: new Map(),
      timedOutUntil: null,
      pins: [],
    });
  }
  setRoles(world, constellation, person, ...roles);
  push(world, person, "constellations:changed");
}

type Removal = "kicked" | "banned" | "taken_down" | "deleted";

/** Without a reason they have left by themselves. */
export function dropMember(
  world: World,
  constellation: Constellation,
  person: Person,
  reason?: Removal,
  banReason?: string,
): void {
  constellation.members.delete(person);
  reseat(world, constellation);
  tellChanged(world, constellation);
  push(world, person, "constellations:changed");
  if (!reason) return;
  const news = { constellationId: constellation.id, reason, banReason };
  push(world, person, "constellation:removed", news);
}

export function createConstellation(
  world: World,
  owner: Person,
  given: NewConstellation,
): Constellation {
  const constellation: Constellation = {
    id: randomUUID(),
    color: "ember",
    accent: null,
    iconVersion: null,
    visibility: "public",
    owner,
    createdAt: world.clock.stamp(),
    members: new Map(),
    roles: [
      newRole({ name: "Owner", kind: "owner", color: "ember", position: 100 }),
      newRole({ name: "Member", kind: "member", position: 0, permissions: ["invite"] }),
    ],
    categories: [],
    nebulas: [],
    stickers: [],
    ...given,
  };
  world.constellations.set(constellation.id, constellation);
  addMember(world, constellation, owner, "Owner");
  return constellation;
}

/** Where members have to be approved, nobody is there yet to do so: it stays at the request. */
export function joinConstellation(world: World, me: Person, id: string): { requested?: true } {
  const constellation = world.constellations.get(id.toLowerCase());
  if (constellation?.members.has(me)) return {};
  if (!constellation || constellation.visibility === "invite") throw notFound(GONE);
  if (constellation.visibility === "approval") return { requested: true };
  addMember(world, constellation, me);
  return {};
}

export const rankOf = (constellation: Constellation, person: Person) =>
  highestRoleOf(constellation, person)?.position ?? 0;
