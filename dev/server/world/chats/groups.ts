import { randomUUID } from "node:crypto";
import type { SystemEvent } from "../../../../bridge/records/SystemEvent";
import { dropFromCall } from "../calls/course";
import type { Person } from "../people";
import { forbidden, invalid } from "../refusal";
import { push } from "../sessions";
import { leaveTablesOf } from "../tabletop/members";
import type { World } from "../world";
import { checkedPicture } from "./attachments";
import { type Chat, makeChat, othersIn, seat, seatOf, tellMembers } from "./chat";
import { post } from "./sending";

const GROUP_MAX = 25;
const GROUP_NAME_MAX = 50;

function checkGroup(chat: Chat, me: Person): void {
  seatOf(chat, me);
  if (chat.kind !== "group" || chat.nebula) throw invalid("That only works in a group.");
}

function checkedName(given: string | null): string | null {
  const name = given?.trim() ?? "";
  if (name.length > GROUP_NAME_MAX) throw invalid(`Use up to ${GROUP_NAME_MAX} characters.`);
  return name || null;
}

function checkedNewcomers(me: Person, members: Person[], people: Person[]): Person[] {
  const newcomers = [...new Set(people)].filter((person) => !members.includes(person));
  if (!newcomers.every((each) => me.friends.has(each)))
    throw forbidden("You can only add friends.");
  if (members.length + newcomers.length > GROUP_MAX) {
    throw invalid(`A group can have up to ${GROUP_MAX} people.`);
  }
  return newcomers;
}

/** Writes the line into the chat, and has its members load their lists again. */
function changed(world: World, me: Person, chat: Chat, event: SystemEvent): Chat {
  post(world, me, chat, { event });
  tellMembers(world, chat, "conversations:changed");
  return chat;
}

export function createGroup(
  world: World,
  me: Person,
  people: Person[],
  given: string | null = null,
) {
  const [name, others] = [checkedName(given), checkedNewcomers(me, [me], people)];
  if (others.length === 0) throw invalid("Pick some friends first.");
  const chat = makeChat(world, "group", [me, ...others]);
  chat.name = name;
  return changed(world, me, chat, { type: "created", name });
}

export function renameGroup(world: World, me: Person, chat: Chat, given: string | null): Chat {
  checkGroup(chat, me);
  const name = checkedName(given);
  if (name === chat.name) return chat;
  chat.name = name;
  return changed(world, me, chat, { type: "renamed", name });
}

export function setGroupPhoto(world: World, me: Person, chat: Chat, bytes: Buffer | null): Chat {
  checkGroup(chat, me);
  if (!bytes && !chat.photo) return chat;
  chat.photo = bytes && { version: randomUUID(), picture: checkedPicture(bytes) };
  return changed(world, me, chat, { type: "photo", removed: !bytes });
}

/** Newcomers can read what was said before them, and none of it is unread. */
export function addMembers(
  world: World,
  me: Person,
  chat: Chat,
  people: Person[],
  type: "added" | "callAdd" = "added",
): Chat {
  checkGroup(chat, me);
  const newcomers = checkedNewcomers(me, [...chat.seats.keys()], people);
  if (newcomers.length === 0) return chat;
  for (const person of newcomers) seat(chat, person, world.clock.stamp());
  return changed(world, me, chat, { type, userIds: newcomers.map(({ id }) => id) });
}

/** Anybody may leave; only the owner removes others. An owner who leaves is followed by the eldest. */
export function removeMember(world: World, me: Person, chat: Chat, member = me): void {
  checkGroup(chat, me);
  if (!chat.seats.has(member)) throw invalid("They aren't in this group.");
  if (member !== me && chat.owner !== me) throw forbidden("Only the group's owner can do that.");
  const event: SystemEvent =
    member === me ? { type: "left" } : { type: "removed", userId: member.id };
  post(world, me, chat, { event });
  if (chat.owner === member) chat.owner = othersIn(chat, member)[0] ?? null;
  chat.seats.delete(member);
  dropFromCall(world, chat, member);
  leaveTablesOf(world, chat, member);
  push(world, member, "conversations:changed");
  tellMembers(world, chat, "conversations:changed");
}
