// What a call is, where it takes place, and who hears of it.
import { randomUUID } from "node:crypto";
import type { Call, CallMember } from "../../../../bridge/records/Call";
import type { NebulaVoiceState } from "../../../../bridge/records/constellations/Voice";
import type { Chat } from "../chats/chat";
import type { Constellation } from "../constellations/constellation";
import { type Person, userOf } from "../people";
import { conflict, notFound } from "../refusal";
import { push, pushToAll } from "../sessions";
import type { World } from "../world";

/** A voice nebula: people drop in, and nobody is rung. */
export interface Voice {
  kind: "voice";
  id: string;
  constellation: Constellation;
}

interface Part extends Pick<CallMember, "ringingUntil"> {
  state: "joined" | "ringing";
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
  ...(place.kind === "voice" ? place.constellation.members : place.seats).keys(),
];

export const peopleWho = ({ parts }: KeptCall, state: Part["state"]) =>
  [...parts].filter(([, part]) => part.state === state).map(([person]) => person);

export const isActive = ({ endedAt }: KeptCall) => endedAt === null;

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
    members: peopleOf(call).map((person) => {
      const { state = "out", ringingUntil = null } = parts.get(person) ?? {};
      return { userId: person.id, state, ringingUntil };
    }),
  };
}

export const voiceOf = (call: KeptCall): NebulaVoiceState => ({
  nebulaId: call.place.id,
  callId: isActive(call) ? call.id : null,
  userIds: peopleWho(call, "joined").map(({ id }) => id),
  live: false,
  sharing: [],
  muted: [],
});

/** Tells all whom the call concerns what it has become. */
export function tell(world: World, call: KeptCall, ...formerPeople: Person[]): void {
  const { caller, place } = call;
  const [record, people] = [recordOf(call), peopleOf(call)];
  for (const person of [...people, ...formerPeople]) {
    push(world, person, "call:updated", { call: record, caller: userOf(caller, person) });
  }
  if (place.kind === "voice") {
    const voice = { constellationId: place.constellation.id, voice: voiceOf(call) };
    pushToAll(world, people, "constellation:voice", voice);
  }
}

/** The one call that runs in a chat or voice nebula. */
export const activeCallIn = (world: World, placeId: string) =>
  [...world.calls.values()].find((call) => call.place.id === placeId && isActive(call));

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
