// The rooms of a constellation. Each has a chat, which no list of chats shows.
import { randomUUID } from "node:crypto";
import { makeChat } from "../chats/chat";
import type { Person } from "../people";
import { invalid, orNotFound } from "../refusal";
import type { World } from "../world";
import { rulesFor } from "./chatting";
import { type Constellation, type KeptNebula, membershipOf, tellChanged } from "./constellation";
import { endFollowsOf } from "./follows";
import { lastPosition } from "./layout";
import { reseat, unseat } from "./members";
import { maySee } from "./rights";

/** To somebody who may not see it, a nebula is not there. */
export function nebulaFor(constellation: Constellation, me: Person, id: string): KeptNebula {
  // Stored ids have to be lower case to match here. randomUUID makes them so, and an id handed to
  // addNebula must be as well.
  const found = constellation.nebulas.find((nebula) => nebula.id === id.toLowerCase());
  return orNotFound(
    found && maySee(constellation, found, me) ? found : null,
    "That nebula isn't there anymore.",
  );
}

/** Picked for some use. Whoever changes something else about that need not see the one from `before`. */
export function pickedNebula(
  constellation: Constellation,
  me: Person,
  id: string,
  before?: string | null,
  kind: KeptNebula["kind"] = "text",
): KeptNebula {
  // The nebula already picked is taken from the list without asking maySee, so somebody can save
  // other changes although they can't see it. If it has been removed, or the id differs from
  // `before` even in case, the lookup goes through nebulaFor and its refusal.
  const kept = id === before && constellation.nebulas.find((nebula) => nebula.id === id);
  const nebula = kept || nebulaFor(constellation, me, id);
  // The kind is checked on both paths, so even the nebula from `before` is refused when it is of
  // another kind.
  if (nebula.kind !== kind) throw invalid(`Pick a ${kind} nebula.`);
  return nebula;
}

/**
 * What may be handed to changeNebula. The id, the chat and the stage stay out because
 * Object.assign would overwrite them.
 */
type NebulaChange = Partial<Omit<KeptNebula, "id" | "chat" | "stage">>;
export type NewNebula = Pick<KeptNebula, "name"> & NebulaChange & Partial<Pick<KeptNebula, "id">>;

export function addNebula(
  world: World,
  constellation: Constellation,
  given: NewNebula,
): KeptNebula {
  const chat = makeChat(world, "group", []);
  // The order matters: `given` comes after the defaults and replaces them, while `chat` comes
  // last. A key in `given` that is explicitly undefined would also replace its default.
  const nebula: KeptNebula = {
    id: randomUUID(),
    kind: "text",
    categoryId: null,
    position: lastPosition(constellation.nebulas),
    topic: null,
    readOnly: false,
    visibility: "everyone",
    roleIds: [],
    followers: 0,
    sharedWith: [],
    optional: false,
    threadsStaffOnly: false,
    threadCloseDays: 7,
    stageSpeakerLimit: 25,
    forum:
      given.kind === "forum"
        ? { guidelines: null, requireTag: false, sort: "activity", tags: [] }
        : null,
    stage: null,
    ...given,
    chat,
  };
  chat.name = nebula.name;
  // rulesFor takes the finished nebula, so this can't move up to where the chat is made.
  chat.nebula = rulesFor(world, constellation, nebula);
  constellation.nebulas.push(nebula);
  // The chat was made with an empty list of people, so all members go through reseat, for this
  // nebula alone.
  reseat(world, constellation, [...constellation.members.keys()], [nebula]);
  tellChanged(world, constellation);
  return nebula;
}

/** With roles, it is locked to those who have one of them. */
export function addCategory(
  world: World,
  constellation: Constellation,
  name: string,
  roleIds: string[] = [],
  id: string = randomUUID(),
) {
  // The visibility follows from the roles: [] gives "everyone", one id or more gives "roles".
  const category = {
    id,
    name,
    position: lastPosition(constellation.categories),
    visibility: roleIds.length > 0 ? ("roles" as const) : ("everyone" as const),
    roleIds,
  };
  constellation.categories.push(category);
  tellChanged(world, constellation);
  return category;
}

export function changeNebula(
  world: World,
  constellation: Constellation,
  nebula: KeptNebula,
  changes: NebulaChange,
): void {
  // The object is changed in place, so whoever holds this nebula sees the new values. The chat
  // keeps its own copy of the name, which has to follow.
  Object.assign(nebula, changes);
  nebula.chat.name = nebula.name;
  reseat(world, constellation, [...constellation.members.keys()], [nebula]);
  tellChanged(world, constellation);
}

/** To this member's main window. */
export function pinNebula(
  me: Person,
  constellation: Constellation,
  { id }: KeptNebula,
  isPinned = true,
): void {
  const membership = membershipOf(constellation, me);
  // Taking the id out first prevents duplicates and moves a repeated pin to the end: with pins a,
  // b, c, pinning a gives b, c, a. Unpinning what isn't pinned changes nothing.
  const others = membership.pins.filter((each) => each !== id);
  membership.pins = isPinned ? [...others, id] : others;
}

export function removeNebula(world: World, constellation: Constellation, nebula: KeptNebula): void {
  // Everybody is unseated while the nebula is still listed and its chat still in world.chats. Only
  // then do both go.
  for (const person of nebula.chat.seats.keys()) unseat(world, nebula, person);
  constellation.nebulas = constellation.nebulas.filter((each) => each !== nebula);
  world.chats.delete(nebula.chat.id);
  endFollowsOf(world, nebula);
  tellChanged(world, constellation);
}
