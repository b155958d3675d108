// What a call is, where it takes place, and who hears of it.
import { randomUUID } from "node:crypto";
import { CALL_MEMBERS_MAX, type Call, type CallMember } from "../../../../bridge/records/Call";
import type { NebulaVoiceState } from "../../../../bridge/records/constellations/Voice";
import type { Chat } from "../chats/chat";
import type { Constellation, KeptNebula } from "../constellations/constellation";
import { type Person, userOf } from "../people";
import { conflict, notFound } from "../refusal";
import { listenersAmong, push, pushToAll } from "../sessions";
import type { World } from "../world";

/** A voice nebula: people drop in, and nobody is rung. */
export interface Voice {
  kind: "voice";
  id: string;
  constellation: Constellation;
  nebula: KeptNebula;
}

interface Part extends Pick<CallMember, "ringingUntil"> {
  state: "joined" | "ringing";
  /** Shows a screen in a voice nebula. */
  isSharing?: boolean;
  /** By a moderator of one. */
  isMuted?: boolean;
  /** Ends the wait that would put the person out. */
  callOff?(): void;
}

export interface KeptCall extends Required<Omit<Call, "conversationId" | "callerId" | "members">> {
  caller: Person;
  place: Chat | Voice;
  /** Those who are in it or rung. Everybody else of its place is out. */
  parts: Map<Person, Part>;
  /** Whether it rang for somebody until it stopped by itself. */
  wentUnheard: boolean;
  callOffSoloEnd?(): void;
}

export function makeCall(
  world: World,
  caller: Person,
  place: KeptCall["place"],
  video = false,
): KeptCall {
  const createdAt = world.clock.stamp();
  const isOpen = place.kind === "voice";
  const call: KeptCall = {
    id: randomUUID(),
    caller,
    place,
    video,
    status: isOpen ? "ongoing" : "ringing",
    createdAt,
    answeredAt: isOpen ? createdAt : null,
    endedAt: null,
    soloEndsAt: null,
    endReason: null,
    parts: new Map(),
    wentUnheard: false,
  };
  world.calls.set(call.id, call);
  return call;
}

const peopleOf = ({ place }: KeptCall) => [
  ...(place.kind === "voice" ? place.nebula.chat : place).seats.keys(),
];

export const peopleWho = ({ parts }: KeptCall, state: Part["state"]) =>
  [...parts].filter(([, part]) => part.state === state).map(([person]) => person);

export const isActive = ({ endedAt }: KeptCall) => endedAt === null;

/** Of the many that a nebula can have, those in the call come first, and the last are left out. */
export function recordOf(call: KeptCall): Call {
  const { id, caller, place, video, status, parts } = call;
  const { createdAt, answeredAt, endedAt, soloEndsAt, endReason } = call;
  return {
    id,
    conversationId: place.id,
    callerId: caller.id,
    video,
    status,
    createdAt,
    answeredAt,
    endedAt,
    soloEndsAt,
    endReason,
    members: [...new Set([...parts.keys(), ...peopleOf(call)])]
      .slice(0, CALL_MEMBERS_MAX)
      .map((person) => {
        const { state = "out", ringingUntil = null } = parts.get(person) ?? {};
        return { userId: person.id, state, ringingUntil };
      }),
  };
}

/** The one call that runs in a chat or voice nebula. */
export const activeCallIn = (world: World, placeId: string) =>
  [...world.calls.values()].find((call) => call.place.id === placeId && isActive(call));

export function voiceOf(world: World, { id, discord }: KeptNebula): NebulaVoiceState {
  const call = activeCallIn(world, id);
  const parts = [...(call?.parts ?? [])];
  const idsOf = (people: typeof parts) => people.map(([person]) => person.id);
  const sharing = parts.filter(([, { isSharing }]) => isSharing);
  return {
    nebulaId: id,
    callId: call?.id ?? null,
    userIds: idsOf(parts),
    live: sharing.length > 0,
    sharing: idsOf(sharing),
    muted: idsOf(parts.filter(([, { isMuted }]) => isMuted)),
    discord,
  };
}

export function tellVoice(world: World, { id }: Constellation, nebula: KeptNebula): void {
  const news = { constellationId: id, voice: voiceOf(world, nebula) };
  pushToAll(world, nebula.chat.seats.keys(), "constellation:voice", news);
}

/** Tells all whom the call concerns what it has become. */
export function tell(world: World, call: KeptCall, ...formerPeople: Person[]): void {
  const { caller, place } = call;
  const record = recordOf(call);
  for (const person of listenersAmong(world, [...peopleOf(call), ...formerPeople])) {
    push(world, person, "call:updated", { call: record, caller: userOf(caller, person) });
  }
  if (place.kind === "voice") tellVoice(world, place.constellation, place.nebula);
}

export const activeCallsOf = (world: World, me: Person) =>
  [...world.calls.values()].filter((call) => isActive(call) && peopleOf(call).includes(me));

/** To somebody who is not in its chat, a call is not there. */
export function callFor(world: World, me: Person, id: string): KeptCall {
  const call = world.calls.get(id.toLowerCase());
  if (!call || !peopleOf(call).includes(me)) throw notFound("That call isn't there anymore.");
  return call;
}

export function checkActive(call: KeptCall): void {
  if (!isActive(call)) throw conflict("That call is already over.");
}
