// Which of a campaign's sessions the overview speaks of. `openedAt` is when the hub was opened: nothing on
// the page changes places while somebody reads it.
import type {
  Coming,
  GameSession,
  PartyMember,
  Rsvp,
} from "../../../../../bridge/records/tabletop/Hub";
import { HOUR_MS } from "../../../../foundation/time/zones";

/** Somebody who is late still finds the evening that has begun. */
const STILL_NEXT_MS = 4 * HOUR_MS;

const EARLIER_MAX = 4;

type Sessions = readonly GameSession[];
export type PlannedSession = GameSession & { startsAt: string };

const isPlanned = (session: GameSession): session is PlannedSession =>
  !session.before && session.startsAt !== null;

const startOf = ({ startsAt }: PlannedSession): number => Date.parse(startsAt);

export const nextSession = (sessions: Sessions, openedAt: number): PlannedSession | null =>
  sessions
    .filter(isPlanned)
    .filter((session) => startOf(session) > openedAt - STILL_NEXT_MS)
    .toSorted((one, other) => startOf(one) - startOf(other))[0] ?? null;

const hasBegun = (session: GameSession, openedAt: number): boolean =>
  isPlanned(session) && startOf(session) < openedAt;

export const countBegun = (sessions: Sessions, openedAt: number): number =>
  sessions.filter((session) => hasBegun(session, openedAt)).length;

/** The last that was played and a few from before it, the newest first. Until then, the story from before. */
export function storySoFar(sessions: Sessions, openedAt: number): GameSession[] {
  const played = sessions.filter(
    (session) => !session.before && (session.recapPostedAt || hasBegun(session, openedAt)),
  );
  if (played.length === 0) return sessions.filter(({ before }) => before).slice(0, 1);
  return played.toSorted((one, other) => other.number - one.number).slice(0, 1 + EARLIER_MAX);
}

/** Of several by one person, the first counts. */
export const answerOf = (rsvps: readonly Rsvp[], userId: string): Coming | undefined =>
  rsvps.find((rsvp) => rsvp.userId === userId)?.answer;

/** Of those who play no character of the party, such as the game master. */
export const answersBeside = (rsvps: readonly Rsvp[], party: readonly PartyMember[]): Rsvp[] =>
  rsvps.filter(
    ({ userId }, at) =>
      party.every(({ ownerId }) => ownerId !== userId) &&
      rsvps.findIndex((rsvp) => rsvp.userId === userId) === at,
  );
