// Communities, as far as people's profiles tell of them.
import { randomUUID } from "node:crypto";
import type { BoardConstellation, ConstellationMark } from "../../../bridge/records/Board";
import type {
  ConstellationCard,
  ConstellationColor,
} from "../../../bridge/records/constellations/Constellation";
import type { Person } from "./people";
import { notFound } from "./refusal";
import { push } from "./sessions";
import type { World } from "./world";

interface Membership {
  joinedAt: string;
  /** The names of the member's roles. */
  roles: string[];
}

interface SharedSticker {
  id: string;
  name: string;
  picture: Buffer;
}

export interface Constellation extends ConstellationMark {
  color: ConstellationColor;
  /** Anybody may join a public one, and ask to join one that approves its members. */
  visibility: ConstellationCard["visibility"];
  members: Map<Person, Membership>;
  stickers: SharedSticker[];
}

type NewConstellation = Pick<Constellation, "name"> &
  Partial<Pick<Constellation, "color" | "visibility" | "iconVersion">>;

export const constellationsOf = (world: World, person: Person) =>
  [...world.constellations.values()].filter(({ members }) => members.has(person));

export const markOf = ({ id, name, color, iconVersion }: Constellation): ConstellationMark => ({
  id,
  name,
  color,
  iconVersion,
});

export const constellationCardsFor = (world: World, me: Person): ConstellationCard[] =>
  constellationsOf(world, me).map((constellation) => ({
    ...markOf(constellation),
    memberCount: constellation.members.size,
    visibility: constellation.visibility,
  }));

/** As somebody's board shows it to this viewer; null when it is none to be shown. */
export function boardConstellation(
  world: World,
  viewer: Person,
  id: string,
): BoardConstellation | null {
  const found = world.constellations.get(id);
  if (!found || found.visibility === "invite") return null;
  const { members, visibility } = found;
  return {
    ...markOf(found),
    memberCount: members.size,
    visibility,
    joined: members.has(viewer),
  };
}

/** Lets the person in, whoever else may come. */
export function addMember(
  world: World,
  { members }: Constellation,
  person: Person,
  ...roles: string[]
): void {
  members.set(person, { joinedAt: members.get(person)?.joinedAt ?? world.clock.stamp(), roles });
  push(world, person, "constellations:changed");
}

export function createConstellation(
  world: World,
  owner: Person,
  given: NewConstellation,
): Constellation {
  const constellation: Constellation = {
    id: randomUUID(),
    color: "ember",
    iconVersion: null,
    visibility: "public",
    members: new Map(),
    stickers: [],
    ...given,
  };
  world.constellations.set(constellation.id, constellation);
  addMember(world, constellation, owner, "Owner");
  return constellation;
}

export function shareSticker(
  world: World,
  { members, stickers }: Constellation,
  name: string,
  picture: Buffer,
): void {
  stickers.push({ id: randomUUID(), name, picture });
  for (const member of members.keys()) push(world, member, "constellations:changed");
}

/** By constellation. Members may use them in other chats too. */
export const stickerSetsFor = (world: World, me: Person) =>
  constellationsOf(world, me).map(({ id, name, stickers }) => ({
    constellation: { id, name },
    emoji: [],
    stickers: stickers.map(({ id, name }) => ({ id, name, outside: true })),
  }));

export const sharedSticker = (world: World, me: Person, id: string) =>
  constellationsOf(world, me)
    .flatMap(({ stickers }) => stickers)
    .find((sticker) => sticker.id === id.toLowerCase());

/** Where members have to be approved, nobody is there yet to do so: it stays at the request. */
export function joinConstellation(world: World, me: Person, id: string): { requested?: true } {
  const constellation = world.constellations.get(id.toLowerCase());
  if (constellation?.members.has(me)) return {};
  if (!constellation || constellation.visibility === "invite") {
    throw notFound("That constellation isn't there anymore.");
  }
  if (constellation.visibility === "approval") return { requested: true };
  addMember(world, constellation, me);
  return {};
}
