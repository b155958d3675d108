import { flag, id, listOf, or, orNull, shape, text, time, timeOrLongAgo } from "../shape";

interface PlayerOnServer {
  /** Such as "fivem"; see `gameOf`. */
  game: string;
  serverName: string;
  playerName: string;
}

/** A game server that lets somebody in by their account. */
export interface GameLink extends PlayerOnServer {
  id: string;
  /** The names of the roles that it sees. */
  roles: string[];
  createdAt: string;
  /** When its player last joined. */
  lastUsedAt: string | null;
}

/** What a code from a game would link. */
export interface GameLinkPreview extends PlayerOnServer {
  /** The server belongs to it, and only its members can link theirs. */
  constellationName: string;
  member: boolean;
  /** The player of an earlier link to the same server, which this one ends. */
  replaces: string | null;
}

const player = { game: text, serverName: text, playerName: text };

export const gameLink = shape<GameLink>({
  ...player,
  id,
  roles: listOf(text),
  createdAt: timeOrLongAgo,
  lastUsedAt: orNull(time),
});

export const gameLinkPreview = shape<GameLinkPreview>({
  ...player,
  constellationName: text,
  member: or(flag, false),
  replaces: orNull(text),
});
