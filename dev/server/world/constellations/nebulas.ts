// The rooms of a constellation. Each has a chat, which no list of chats shows.
import { randomUUID } from "node:crypto";
import type { Message } from "../../../../bridge/records/Message";
import { makeChat } from "../chats/chat";
import type { Person } from "../people";
import { orNotFound } from "../refusal";
import { push } from "../sessions";
import type { World } from "../world";
import { type Constellation, type KeptNebula, reseat, tellChanged } from "./constellation";
import { mayPost, maySee } from "./rights";

const PREVIEW_MAX = 200;

/** To somebody who may not see it, a nebula is not there. */
export function nebulaFor(constellation: Constellation, me: Person, id: string): KeptNebula {
  const found = constellation.nebulas.find((nebula) => nebula.id === id.toLowerCase());
  return orNotFound(
    found && maySee(constellation, found, me) ? found : null,
    "That nebula isn't there anymore.",
  );
}

/** Why the member is told of the message, if they are. */
function alertFor(
  { members }: Constellation,
  { id, chat }: KeptNebula,
  { senderId, mentions }: Message,
  person: Person,
) {
  const membership = members.get(person);
  const level = membership?.levels.get(id) ?? membership?.notify ?? "none";
  if (person.id === senderId || level === "none") return null;
  if (mentions?.includes(person.id)) return "mention";
  const mutedUntil = chat.seats.get(person)?.mutedUntil;
  const isMuted = !!mutedUntil && Date.parse(mutedUntil) > Date.now();
  return level === "all" && !isMuted ? "message" : null;
}

function tellOf(world: World, constellation: Constellation, nebula: KeptNebula, message: Message) {
  const sender = world.people.get(message.senderId);
  const activity = {
    constellationId: constellation.id,
    nebulaId: nebula.id,
    conversationId: nebula.chat.id,
    senderId: message.senderId,
    mentions: message.mentions,
  };
  const news = {
    nebulaName: nebula.name,
    constellationName: constellation.name,
    senderName: sender?.displayName,
    senderAvatarVersion: sender?.avatarVersion,
    preview: message.body.slice(0, PREVIEW_MAX),
  };
  for (const member of nebula.chat.seats.keys()) {
    const alert = alertFor(constellation, nebula, message, member);
    push(world, member, "constellation:activity", { ...activity, alert, ...(alert && news) });
  }
}

export type NewNebula = Pick<KeptNebula, "name"> & Partial<Omit<KeptNebula, "id" | "chat">>;

export function addNebula(
  world: World,
  constellation: Constellation,
  given: NewNebula,
): KeptNebula {
  const chat = makeChat(world, "group", []);
  const nebula: KeptNebula = {
    id: randomUUID(),
    kind: "text",
    categoryId: null,
    position: constellation.nebulas.length,
    topic: null,
    readOnly: false,
    visibility: "everyone",
    roleIds: [],
    followers: 0,
    sharedWith: [],
    ...given,
    chat,
  };
  chat.name = nebula.name;
  chat.nebula = {
    mayPost: (person) => mayPost(constellation, nebula, person),
    onPost: (message) => tellOf(world, constellation, nebula, message),
  };
  constellation.nebulas.push(nebula);
  reseat(world, constellation);
  tellChanged(world, constellation);
  return nebula;
}

export function addCategory(
  world: World,
  constellation: Constellation,
  name: string,
  roleIds: string[] = [],
) {
  const category = {
    id: randomUUID(),
    name,
    position: constellation.categories.length,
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
  changes: Partial<Omit<KeptNebula, "id" | "chat">>,
): void {
  Object.assign(nebula, changes);
  nebula.chat.name = nebula.name;
  reseat(world, constellation);
  tellChanged(world, constellation);
}

export function removeNebula(world: World, constellation: Constellation, nebula: KeptNebula): void {
  constellation.nebulas = constellation.nebulas.filter((each) => each !== nebula);
  world.chats.delete(nebula.chat.id);
  tellChanged(world, constellation);
}
