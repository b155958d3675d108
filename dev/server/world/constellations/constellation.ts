// What a constellation is, and how one finds it.
import type { ConstellationMark } from "../../../../bridge/records/Board";
import type { ConstellationColor } from "../../../../bridge/records/constellations/Constellation";
import type { Visibility } from "../../../../bridge/records/constellations/ConstellationCard";
import type {
  Category,
  ConstellationDetail,
  ConstellationNotifyPrefs,
  Role,
} from "../../../../bridge/records/constellations/ConstellationDetail";
import type { Nebula, NotifyLevel } from "../../../../bridge/records/constellations/Nebula";
import type { AppealRule } from "../../../../bridge/records/constellations/NightWatch";
import type { DiscordVoiceRoom } from "../../../../bridge/records/constellations/Voice";
import type { Chat } from "../chats/chat";
import type { Person } from "../people";
import { notFound } from "../refusal";
import { type News, pushToAll } from "../sessions";
import type { World } from "../world";
import type { KeptStage } from "./stages";

/** What is one member's own. */
export interface Membership {
  joinedAt: string;
  roleIds: string[];
  notify: NotifyLevel;
  /** Where a nebula's level differs, by its id. */
  levels: Map<string, NotifyLevel>;
  timedOutUntil: string | null;
  /** Of the constellation as a whole. */
  mutedUntil: string | null;
  /** The nebulas that they have pinned to the main window, by their ids. */
  pins: string[];
  /** The optional nebulas that they see, by their ids. */
  picked: Set<string>;
  notifications: Omit<ConstellationNotifyPrefs, "mutedUntil">;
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
    | "optional"
    | "threadsStaffOnly"
    | "threadCloseDays"
    | "stageSpeakerLimit"
    | "forum"
  > {
  chat: Chat;
  /** What is live in a stage nebula. */
  stage: KeptStage | null;
  /** The voice channel on Discord that a voice nebula is paired with. */
  discord?: DiscordVoiceRoom;
  /** Of a private one: who may enter beside its roles and those who manage nebulas. */
  guests?: readonly Person[];
}

/** Somebody would like to be let in. */
interface JoinRequest {
  note: string | null;
  at: string;
}

export interface Ban {
  createdAt: string;
  /** Nobody, where a test has put them out. */
  by: Person | null;
  reason: string | null;
  appeals: AppealRule;
}

export interface Constellation extends ConstellationMark {
  color: ConstellationColor;
  accent: string | null;
  description: string | null;
  type: string | null;
  tags: string[];
  rules: string[];
  /** As it was uploaded. One without it is painted. */
  icon: Buffer | null;
  banner: { version: string; picture: Buffer } | null;
  welcome: ConstellationDetail["welcome"];
  /** Members may forward its messages to chats of their own. */
  forwarding: boolean;
  /** Anybody may join a public one, and ask to join one that approves its members. */
  visibility: Visibility;
  owner: Person;
  createdAt: string;
  members: Map<Person, Membership>;
  banned: Map<Person, Ban>;
  requests: Map<Person, JoinRequest>;
  /** The most senior first. */
  roles: KeptRole[];
  categories: Category[];
  nebulas: KeptNebula[];
}

export const GONE = "That constellation isn't available.";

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

/** Without the bots. */
export const peopleIn = ({ members }: Constellation): Person[] =>
  [...members.keys()].filter(({ bot }) => !bot);

/** The names of the roles that somebody has been given. */
export const roleNamesOf = ({ roles, members }: Constellation, person: Person): string[] =>
  roles
    .filter(({ id, kind }) => kind !== "member" && members.get(person)?.roleIds.includes(id))
    .map(({ name }) => name);

/** What has an app load again what its person has of a constellation. */
export const ownNewsIn = ({ id }: Constellation): News[] => [
  ["constellation:updated", { constellationId: id }],
  ["constellations:changed"],
];

/** Members load it anew. */
export const tellChanged = (world: World, { id, members }: Constellation) =>
  pushToAll(world, members.keys(), "constellation:updated", { constellationId: id });
