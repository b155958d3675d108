// What people do about calls. Where a call can't be had, it throws what the request would answer.
import { type Chat, canMessage, othersIn } from "../chats/chat";
import { addMembers, createGroup } from "../chats/groups";
import { post } from "../chats/sending";
import type { Constellation, KeptNebula } from "../constellations/constellation";
import { isTimedOut } from "../constellations/rights";
import type { Person } from "../people";
import { forbidden, invalid, notFound } from "../refusal";
import type { World } from "../world";
import { activeCallIn, checkActive, type KeptCall, makeCall, peopleWho, tell } from "./call";
import { goOn, putIn, putOut, ringFor, setSoloEnd } from "./course";

/** Answering is the same. Who is in it already has come from another place, and stays in. */
export function joinCall(world: World, me: Person, call: KeptCall): KeptCall {
  checkActive(call);
  putIn(call, me);
  goOn(world, call);
  return call;
}

/** Rings those who are not in the call, anew if it rings for them already. */
function ringAll(world: World, call: KeptCall, people: Person[]): void {
  const joined = peopleWho(call, "joined");
  for (const person of people) if (!joined.includes(person)) ringFor(world, call, person);
  goOn(world, call);
}

export interface CallWishes {
  video?: boolean;
  /** Of a group, only these. */
  ring?: Person[];
}

/** A chat has one call at a time: where one runs, this joins it. */
export function startCall(
  world: World,
  me: Person,
  chat: Chat,
  { video = false, ring = othersIn(chat, me) }: CallWishes = {},
): KeptCall {
  const running = activeCallIn(world, chat.id);
  if (running) return joinCall(world, me, running);
  if (chat.nebula || !canMessage(chat, me)) throw forbidden("You can't call in this chat.");
  const rung = othersIn(chat, me).filter((person) => ring.includes(person));
  if (rung.length === 0) throw invalid("There's nobody to call here.");
  const call = makeCall(world, me, chat, video);
  putIn(call, me);
  ringAll(world, call, rung);
  return call;
}

/** The first who comes begins the call. */
export function joinVoice(
  world: World,
  me: Person,
  constellation: Constellation,
  nebula: KeptNebula,
): KeptCall {
  const { id } = nebula;
  if (!nebula.chat.seats.has(me)) throw notFound("That nebula isn't there anymore.");
  if (nebula.kind !== "voice") throw invalid("That isn't a voice nebula.");
  if (isTimedOut(constellation, me)) throw forbidden("You're timed out for now.");
  const running = activeCallIn(world, id);
  const place = { kind: "voice" as const, id, constellation, nebula };
  return joinCall(world, me, running ?? makeCall(world, me, place));
}

export function declineCall(world: World, me: Person, call: KeptCall): void {
  if (peopleWho(call, "ringing").includes(me)) putOut(world, call, me);
}

export const leaveCall = (world: World, me: Person, call: KeptCall) => putOut(world, call, me);

function chatOf({ place }: KeptCall): Chat {
  if (place.kind === "voice") throw invalid("Nobody is rung in a voice nebula.");
  return place;
}

export function ringInCall(world: World, me: Person, call: KeptCall, people: Person[]): void {
  checkActive(call);
  const others = othersIn(chatOf(call), me);
  ringAll(
    world,
    call,
    people.filter((person) => others.includes(person)),
  );
}

/** Gives the chat that the call is in from now on: two who take in a third go on in a new group. */
export function addToCall(world: World, me: Person, call: KeptCall, people: Person[]): Chat {
  checkActive(call);
  const chat = chatOf(call);
  const newcomers = people.filter((person) => !chat.seats.has(person));
  if (chat.kind === "group") {
    addMembers(world, me, chat, newcomers, "callAdd");
  } else if (newcomers.length > 0) {
    const group = createGroup(world, me, [...othersIn(chat, me), ...newcomers]);
    const userIds = newcomers.map(({ id }) => id);
    post(world, me, chat, { event: { type: "callAdd", userIds, movedTo: group.id } });
    call.place = group;
  }
  ringInCall(world, me, call, people);
  return chatOf(call);
}

/** Who is left alone in a call waits on. */
export function stayInCall(world: World, me: Person, call: KeptCall): void {
  if (!call.soloEndsAt || !call.parts.has(me)) return;
  setSoloEnd(world, call, true);
  tell(world, call);
}
