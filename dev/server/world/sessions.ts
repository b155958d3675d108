import { createHash, randomUUID } from "node:crypto";
import type { SignedInDevice } from "../../../bridge/records/Account";
import { findPerson, type Person, signedInUserOf } from "./people";
import { perWorld } from "./perWorld";
import { randomWord } from "./random";
import type { World } from "./world";

const TOKEN_LENGTH = 43;

export interface Session {
  /** Of the token: enough to know it again, and of no use to somebody who reads it. */
  digest: string;
  /** For tests to compare with. A session from an earlier server has none. */
  token?: string;
  person: Person;
  device: Omit<SignedInDevice, "current" | "online">;
  /** Ends what lasts no longer than the session. */
  onEnd?(): void;
}

type Ear = (event: string, payload: unknown) => void;

/** The open sessions as they may lie on disk: whose they are, by digest. */
export type KeptSessions = Record<string, string>;

const keeper = perWorld(() => ({ save: (_: KeptSessions): void => {} }));

/** What people without a window do about what they are told of. */
const ears = perWorld(() => new Map<Person, Ear[]>());

const digestOf = (token: unknown) => createHash("sha256").update(String(token)).digest("hex");

export const findSession = (world: World, token: unknown) => world.sessions.get(digestOf(token));

function keepSessions(world: World): void {
  const open = [...world.sessions].map(([digest, { person }]) => [digest, person.username]);
  keeper(world).save(Object.fromEntries(open));
}

export function forgetSession(world: World, { digest, onEnd }: Session): void {
  world.sessions.delete(digest);
  keepSessions(world);
  onEnd?.();
}

function newDevice(world: World, deviceName: string | null): Session["device"] {
  const createdAt = world.clock.stamp();
  return { id: randomUUID(), deviceName, createdAt, lastUsedAt: createdAt };
}

/** Signs the person in, and gives what every way of signing in answers. */
export function openSession(world: World, person: Person, deviceName: string | null) {
  const token = randomWord(TOKEN_LENGTH);
  const digest = digestOf(token);
  world.sessions.set(digest, { digest, token, person, device: newDevice(world, deviceName) });
  keepSessions(world);
  return { token, user: signedInUserOf(person) };
}

export function endSession(world: World, session: Session): void {
  forgetSession(world, session);
  for (const [socket, its] of world.sockets) if (its === session) socket.disconnect(true);
}

export const sessionsOf = (world: World, person: Person) =>
  [...world.sessions.values()].filter((session) => session.person === person);

export const socketsOf = (world: World, person: Person) =>
  [...world.sockets].filter(([, session]) => session.person === person).map(([socket]) => socket);

export function push(world: World, person: Person, event: string, payload?: unknown): void {
  for (const socket of socketsOf(world, person)) socket.emit(event, payload);
  for (const hear of ears(world).get(person) ?? []) hear(event, payload);
}

/** Those of them who hear anything just now, each once. Of the many in a constellation these are few. */
export function listenersAmong(world: World, people: Iterable<Person>): Person[] {
  const listeners = new Set(ears(world).keys());
  for (const { person } of world.sockets.values()) listeners.add(person);
  return [...people].filter((person) => listeners.delete(person));
}

export function pushToAll(
  world: World,
  people: Iterable<Person>,
  event: string,
  payload?: unknown,
) {
  for (const person of listenersAmong(world, people)) push(world, person, event, payload);
}

export type News = [event: string, payload?: unknown];

/** To the person's apps on other sessions than this. */
export function pushElsewhere(world: World, session: Session, event: string, payload?: unknown) {
  for (const socket of socketsOf(world, session.person)) {
    if (world.sockets.get(socket) !== session) socket.emit(event, payload);
  }
}

export const sessionControls = (world: World) => ({
  /** Opens a session without asking for a password, and gives its token. */
  signIn: (person: Person, deviceName: string | null = null) =>
    openSession(world, person, deviceName).token,

  /** The person's tokens that still work, oldest first. */
  tokensOf: (person: Person) => sessionsOf(world, person).flatMap(({ token }) => token ?? []),

  /** Signs the person out everywhere: their tokens stop working and their sockets are ended. */
  endSessions(person: Person): void {
    for (const session of sessionsOf(world, person)) endSession(world, session);
  },

  /** The tokens stop working without a word: apps find out by their next request or handshake. */
  revokeTokens(person: Person): void {
    for (const session of sessionsOf(world, person)) forgetSession(world, session);
  },

  /** Lets somebody without a window hear what their apps would. */
  listenAs(person: Person, ear: Ear): void {
    ears(world).set(person, [...(ears(world).get(person) ?? []), ear]);
  },

  /** Takes over an earlier server's sessions, of people who are here, and hands `save` each change. */
  carryOnSessions(earlier: KeptSessions, save: (sessions: KeptSessions) => void): void {
    for (const [digest, username] of Object.entries(earlier)) {
      const person = findPerson(world, username);
      if (person) world.sessions.set(digest, { digest, person, device: newDevice(world, null) });
    }
    keeper(world).save = save;
  },
});
