import { type Person, signedInUserOf } from "./people";
import { randomWord } from "./random";
import type { World } from "./world";

const TOKEN_LENGTH = 43;

export interface Session {
  token: string;
  person: Person;
}

/** Signs the person in, and gives what every way of signing in answers. */
export function openSession(world: World, person: Person) {
  const token = randomWord(TOKEN_LENGTH);
  world.sessions.set(token, { token, person });
  return { token, user: signedInUserOf(person) };
}

export function endSession(world: World, session: Session): void {
  world.sessions.delete(session.token);
  for (const [socket, its] of world.sockets) if (its === session) socket.disconnect(true);
}

const sessionsOf = (world: World, person: Person) =>
  [...world.sessions.values()].filter((session) => session.person === person);

export const socketsOf = (world: World, person: Person) =>
  [...world.sockets].filter(([, session]) => session.person === person).map(([socket]) => socket);

export function push(world: World, person: Person, event: string, payload?: unknown): void {
  for (const socket of socketsOf(world, person)) socket.emit(event, payload);
}

export const sessionControls = (world: World) => ({
  /** Opens a session without asking for a password, and gives its token. */
  signIn: (person: Person) => openSession(world, person).token,

  /** The person's tokens that still work, oldest first. */
  tokensOf: (person: Person) => sessionsOf(world, person).map(({ token }) => token),

  /** Signs the person out everywhere: their tokens stop working and their sockets are ended. */
  endSessions(person: Person): void {
    for (const session of sessionsOf(world, person)) endSession(world, session);
  },

  /** The tokens stop working without a word: apps find out by their next request or handshake. */
  revokeTokens(person: Person): void {
    for (const { token } of sessionsOf(world, person)) world.sessions.delete(token);
  },
});
